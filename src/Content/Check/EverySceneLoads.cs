namespace Tavrel.Content.Check;

/// <summary>Loads each scene and lets it run for two seconds. Nothing may go wrong, and what it says has to have a text.</summary>
public sealed class EverySceneLoads : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (string name in Catalogue.SceneNames.ToArray())
        {
            foreach (string error in Errors(() => Enter(name, frames: 60))) yield return Fault.Of(error, name);
            foreach (var face in World.FindAll<Graphic>(inactiveToo: true))
                if (face.Term is { } term && Translations.Find(term) is null)
                    yield return Fault.InTexts(term, $"{face} in {name} says {term}, which has no text");
            foreach (var thing in World.FindAll<InteractionObject>(inactiveToo: true))
                if (thing.Prompt.Contains('/')) yield return Fault.InScene(name, $"{thing} has no words for \"{thing.Prompt}\"");
            foreach (var figure in World.FindAll<Creature>())
                if (SeatCheck.IsWithoutSeat(figure)) yield return Fault.InScene(name, $"{figure.Name} at {figure.Position} sits on air");
            var aside = World.FindAll<Tooltip>(inactiveToo: true).Select(tip => tip.Text).Where(text => text.Contains('/') && !text.Contains(' '));
            foreach (string term in aside)
                if (Translations.Find(term) is null) yield return Fault.InTexts(term, $"a hint in {name} says {term}, which has no text");
        }
    }
}
