/*
 * Takes each container's template from the catalogue and looks up its two texts, then its three
 * sounds if it has a shape.
 */
namespace Tavrel.Content.Check;

/// <summary>Every container has a name after a verb and over its window, and its sounds exist.</summary>
public sealed class EveryContainerIsComplete : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (string key in Containers.Keys)
        {
            var template = Catalogue.Template(key)!;
            string[] terms = [template.GetInChildren<ContainerObject>()!.ObjectName, template.GetInChildren<BoxTrigger>()!.Title];
            foreach (string term in terms.Where(term => Translations.Find(term) is null))
                yield return Fault.InTexts(term, $"{key} has no text for {term}");

            // Containers without a look or a shape are done here, as only a shape names sounds.
            // The texts are checked above for all.
            if (template.GetInChildren<ContainerLook>()?.Shape is not { } shape) continue;
            string[] sounds = [shape.SearchSound, shape.OpenSound, shape.CloseSound];
            foreach (string sound in sounds.Where(sound => !Catalogue.Has(Audio.Key(sound))))
                yield return Fault.In(typeof(ContainerShapes), $"{key} has no sound \"{sound}\"");
        }
    }
}
