namespace Tavrel.Game.Quests;

/// <summary>
/// How somebody looks while he says a line. A marker in the text names it ("&lt;Glad&gt;"). Without one, whoever asks something lifts his brows,
/// and whoever adds a few dry words at the end lifts one, and looks aside. Whoever is drowsy has his eyes shut.
/// </summary>
public enum Expression { Own, Asking, Dry, Grave, Glad, Worried, Angry, Drowsy }
