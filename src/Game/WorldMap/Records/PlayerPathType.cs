/*
 * Names four kinds of path, numbered from Walk as 0 to ATV as 3.
 */
namespace GlobalMap;

public enum PlayerPathType { Walk, Run, Boat, ATV }
