# Reads the board of a first level from a window of 450 x 800: a line of numbers a row, blue green red 0 a pixel.
# Prints its colours; with task=move a swipe that lines up three, of the wanted colour that was `played` least.
BEGIN { SIDE = 6; LEFT = 64; TOP = 254; STEP = 64.3; BELOW_SHINE = 6; RED = 1; YELLOW = 2; GREEN = 3; BLUE = 4; row = 0 }
function x(cell) { return int(LEFT + cell % SIDE * STEP) }
function y(cell) { return int(TOP + int(cell / SIDE) * STEP) }

row < SIDE && NR == y(row * SIDE) + BELOW_SHINE {
  for (cell = row * SIDE; cell < (row + 1) * SIDE; ++cell) {
    b = $(4 * x(cell) + 1); g = $(4 * x(cell) + 2); r = $(4 * x(cell) + 3)
    colour[cell] = b > r && b > g ? BLUE : g > r ? GREEN : 2 * g > r ? YELLOW : RED
  }
  ++row
}

# How many of its own colour follow a cell in one direction.
function run(cell, across, down,   col, line, count) {
  col = cell % SIDE + across; line = int(cell / SIDE) + down
  for (; col >= 0 && col < SIDE && line >= 0 && line < SIDE && colour[line * SIDE + col] == colour[cell]; ++count) {
    col += across; line += down
  }
  return count
}
function swap(a, b,   kept) { kept = colour[a]; colour[a] = colour[b]; colour[b] = kept }
function weigh(from, to,   worth, copy) {
  if (colour[from] == colour[to]) return
  swap(from, to)
  if (run(to, 1, 0) + run(to, -1, 0) >= 2 || run(to, 0, 1) + run(to, 0, -1) >= 2) {
    copy = played
    # By chance among equals: a booster is misread, and its swipe may never be taken.
    worth = (colour[to] == GREEN ? 997 : 1000) - gsub(colour[to], "", copy) + rand()
    if (worth > best) { best = worth; move = colour[to] " " x(from) " " y(from) " " x(to) " " y(to) }
  }
  swap(from, to)
}

END {
  srand(seed)
  for (cell = 0; cell < SIDE * SIDE; ++cell) {
    colours = colours colour[cell]
    if (cell % SIDE > 0) { weigh(cell, cell - 1); weigh(cell - 1, cell) }
    if (cell >= SIDE) { weigh(cell, cell - SIDE); weigh(cell - SIDE, cell) }
  }
  if (task == "move" && !move) exit 1
  print task == "move" ? move : colours
}
