namespace Tavrel.Content.Check;

/// <summary>Loads each scene and lets it run for two seconds. Nothing may go wrong, and what it says has to have a text.</summary>
public sealed class EverySceneLoads : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var errors = new List<string>();
        Log.Said += Hear;
        try
        {
            foreach (string name in Catalogue.SceneNames.ToArray())
            {
                errors.Clear();
                Preferences.OpenInMemory();
                World.Begin(seed: 1);
                GameContent.Begin(name);
                for (int frame = 0; frame < 60; frame++) World.Advance(1 / 30f);
                foreach (string error in errors) yield return Fault.Of(error, name);
                foreach (var label in World.FindAll<Label>(inactiveToo: true))
                    if (label.Term is { } term && Translations.Find(term) is null) yield return new(name, 0, $"{label} says {term}, which has no text");
            }
        }
        finally
        {
            Log.Said -= Hear;
        }

        void Hear(LogLevel level, string text)
        {
            if (level == LogLevel.Error) errors.Add(text);
        }
    }
}
