namespace Tavrel.Game.Core;

/// <summary>The first byte of a stored list.</summary>
internal enum ArrayType : byte { Float, Int32, Bool, String, Vector2, Vector3, Quaternion, Color }
