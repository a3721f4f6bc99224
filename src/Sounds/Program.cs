using System.Collections.Concurrent;
using System.Diagnostics;
using Tavrel.Sounds;

// fill FOLDER         makes what the folder lacks; the build of the game calls it
// list [FILE...]      writes the lists that the game reads, for these files of recipes; needed after a change of names, loudness or length
// measure             makes everything and prints what came out
// pictures            draws overview.png: waveform and spectrogram of each sound
// pictures NAME...    draws closer.png: all takes of the sounds whose names begin so

switch (args)
{
    case ["fill", var folder]:
        Process.GetCurrentProcess().PriorityClass = ProcessPriorityClass.BelowNormal; // whoever builds is also working
        Book.Fill(folder);
        break;
    case ["list", .. var sources]: List(sources); break;
    case ["measure"]: Print(); break;
    case ["pictures"]: Overview.Draw("overview.png", Takes(Book.Recipes, one: true), 13, 156, 120); break;
    case ["pictures", .. var names]:
        Overview.Draw("closer.png", Takes(Book.Recipes.Where(r => names.Any(r.Name.StartsWith)), one: false), 5, 300, 230);
        break;
    default: Console.WriteLine("fill FOLDER | list [FILE...] | measure | pictures [NAME...]"); return 1;
}
return 0;

static (string, Recording)[] Takes(IEnumerable<Recipe> recipes, bool one) =>
[
    .. recipes.SelectMany(r => Enumerable.Range(0, one ? 1 : r.Takes).Select(take => (Recipe: r, Take: take)))
        .AsParallel().AsOrdered().Select(t => (one || t.Recipe.Takes == 1 ? t.Recipe.Name : $"{t.Recipe.Name} {t.Take + 1}", t.Recipe.Take(t.Take))),
];

static IEnumerable<(Recipe Recipe, Measure[] All)> Measured(string[] sources)
{
    var measured = new ConcurrentBag<(Recipe Recipe, Measure Measure)>();
    Book.Make((recipe, _) => sources is [] || sources.Contains(recipe.Source),
        (recipe, _, recording) => measured.Add((recipe, Measure.Of(recording, recipe.Loops))));
    return measured.GroupBy(m => m.Recipe).OrderBy(s => s.Key.Group).ThenBy(s => s.Key.Name, StringComparer.Ordinal)
        .Select(s => (s.Key, s.Select(m => m.Measure).ToArray()));
}

static void List(string[] sources)
{
    foreach (var source in Measured(sources).GroupBy(s => s.Recipe.Source))
        File.WriteAllLines($"src/Content/Sounds/Lists/{source.Key}.sounds.tsv",
        [
            $"# Written by the recipes: dotnet run --project src/Sounds -- list {source.Key}",
            "name\ttakes\tseconds\tloudness",
            .. source.Select(s => FormattableString.Invariant(
                $"{s.Recipe.Name}\t{s.Recipe.Takes}\t{s.All.Average(m => m.Seconds):0.00}\t{s.Recipe.Loudness}")),
        ]);
}

static void Print()
{
    Console.WriteLine($"{"sound",-24}{"takes",6}{"seconds",9}{"peak dB",9}{"LUFS",8}{"centre Hz",11}{"first 20 ms",13}");
    foreach (var (recipe, all) in Measured([]))
        Console.WriteLine($"{recipe.Name,-24}{all.Length,6}{all.Average(m => m.Seconds),9:0.00}"
            + $"{all.Max(m => m.Peak),9:0.0}{all.Average(m => m.Loudness),8:0.0}{all.Average(m => m.Centre),11:0}"
            + (recipe.Loops ? $"{"seam",9}{all[0].Seam,3:0}%" : $"{all.Average(m => m.Start),12:0}%"));
}
