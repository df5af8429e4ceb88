# cmake --install: program, content, the font's licence, icon and menu entry. The program looks for ../share/quenzel.
set(content ${CMAKE_SOURCE_DIR}/build/content)
# The tables that turn an error's trace into lines stay with the program in the build folder.
install(CODE "set(CMAKE_INSTALL_DO_STRIP $<NOT:$<CONFIG:Debug>>)")
install(TARGETS game RUNTIME DESTINATION bin)
install(DIRECTORY ${content}/ DESTINATION share/quenzel PATTERN ".*" EXCLUDE)
install(FILES ${CMAKE_SOURCE_DIR}/build/fonts/node_modules/@expo-google-fonts/nunito/LICENSE_FONT
        DESTINATION share/doc/quenzel RENAME Nunito-OFL.txt)
install(FILES ${content}/assets/program/Icon.png DESTINATION share/icons/hicolor/256x256/apps RENAME quenzel.png)
# The entry names the prefix, which may be given as late as this.
install(CODE "
  cmake_path(ABSOLUTE_PATH CMAKE_INSTALL_PREFIX NORMALIZE OUTPUT_VARIABLE PREFIX)
  configure_file([[${CMAKE_CURRENT_LIST_DIR}/quenzel.desktop.in]] [[${CMAKE_BINARY_DIR}/quenzel.desktop]] @ONLY)")
install(FILES ${CMAKE_BINARY_DIR}/quenzel.desktop DESTINATION share/applications)
