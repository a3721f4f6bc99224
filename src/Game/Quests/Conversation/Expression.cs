namespace Tavrel.Game.Quests;

/// <summary>How somebody looks while he says a line. A marker in the text names it ("&lt;Glad&gt;"); whoever asks something lifts his brows.</summary>
public enum Expression { Own, Asking, Grave, Glad, Worried, Angry }
