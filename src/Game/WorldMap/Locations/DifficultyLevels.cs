/*
 * None is the default, and Rest gives nothing for it.
 */
namespace GlobalMap;

public enum DifficultyLevels { None, D1, D2, D3, D4, D5, D6, D7 }
