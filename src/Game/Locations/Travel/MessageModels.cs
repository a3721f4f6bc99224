namespace IntermediateScene;

/// <summary>Who says a hint.</summary>
public enum MessageModels { Owen, Jill, Hero }

/// <summary>A hint for the loading screen.</summary>
/// <param name="term">Where its text is found.</param>
public sealed record Message(string term, MessageModels messageModel);
