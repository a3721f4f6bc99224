namespace Tavrel.Content;

/// <summary>
/// Marks a class whose <c>public static void Register()</c> is called at the start. It only tells the catalogue how things are made:
/// it makes nothing, and counts on no other module having been called, except for items, sounds and texts.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ContentModuleAttribute : Attribute;
