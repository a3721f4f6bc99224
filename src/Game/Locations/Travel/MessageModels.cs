namespace IntermediateScene;

/// <summary>Who says a hint.</summary>
public enum MessageModels { Owen, Jill, Hero }

/// <summary>A hint for the loading screen.</summary>
/// <param name="term">Where its text is found.</param>
/// <param name="FromLevel">Nobody below it has met what it speaks of.</param>
/// <param name="UntilLevel">Everybody beyond it has known for long.</param>
public sealed record Message(string term, MessageModels messageModel, int FromLevel = 0, int UntilLevel = int.MaxValue);
