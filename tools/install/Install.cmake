# cmake --install: program, content, icon and menu entry. The program looks for ../share/quenzel.
set(content ${CMAKE_SOURCE_DIR}/build/content)
install(TARGETS game RUNTIME DESTINATION bin)
install(DIRECTORY ${content}/ DESTINATION share/quenzel PATTERN ".*" EXCLUDE)
install(FILES ${content}/assets/program/Icon.png DESTINATION share/icons/hicolor/256x256/apps RENAME quenzel.png)
# The entry names the prefix, which may be given as late as this.
install(CODE "
  cmake_path(ABSOLUTE_PATH CMAKE_INSTALL_PREFIX NORMALIZE OUTPUT_VARIABLE PREFIX)
  configure_file([[${CMAKE_CURRENT_LIST_DIR}/quenzel.desktop.in]] [[${CMAKE_BINARY_DIR}/quenzel.desktop]] @ONLY)")
install(FILES ${CMAKE_BINARY_DIR}/quenzel.desktop DESTINATION share/applications)
