/*
 * IsCutOff tests for Second; an unset field reads as First.
 */
namespace GlobalMap;

public enum Islands { First, Second }
