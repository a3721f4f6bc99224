using System.Collections;
using System.Runtime.CompilerServices;

namespace Tavrel.Sounds.Kit;

/// <summary>Recipes that belong together, written as a table: name, loudness, recipe. Every static field that holds one is found.</summary>
public sealed class Page(Group group, int takes = 1, bool loops = false, [CallerFilePath] string file = "") : IEnumerable<Recipe>
{
    readonly List<Recipe> recipes = [];

    public void Add(string name, float loudness, Func<Dice, Wave> make) => Add(name, loudness, d => new Recording(make(d)));
    public void Add(string name, float loudness, Func<Dice, Recording> make) =>
        recipes.Add(new(name, group, loudness, takes, loops, make, Path.GetFileNameWithoutExtension(file)));
    public IEnumerator<Recipe> GetEnumerator() => recipes.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
