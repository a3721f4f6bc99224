/*
 * Tells land from water; an unset field reads as Land.
 */
namespace GlobalMap;

public enum Biome { Land, Water }
