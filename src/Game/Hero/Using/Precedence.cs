namespace Tavrel.Game.Hero;

/// <summary>What the use key is for first. Within each of these, it is for the nearest.</summary>
internal enum Precedence
{
    /// <summary>Somebody to help up, or what can be thrown in this fight.</summary>
    Fight,

    /// <summary>Whom or what a task asks for, and he stands there.</summary>
    Task,

    /// <summary>Whatever else there is to take, to hear or to do.</summary>
    Rest,

    /// <summary>There is nothing in it.</summary>
    Empty,
}
