/*
 * Checks that a saver's own values find their way back to the right object, through a small saver
 * made for the test. One object is part of the place but switched off, the other is copied from a
 * template while playing. Both are set, the hero comes back, and each must have its own value.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Places;

public sealed class KeyValueSaverTests
{
    private sealed class Dial : SaverLoaderObjectBase
    {
        public string Setting = "off";

        /// <summary>
        /// Writing and reading have to use the same key, or LoadData finds nothing under it.
        /// </summary>
        public override string SavedDataJson() => ToJson(new() { ["Setting"] = Setting });
        public override void LoadData(string data) => Setting = FromJson(data)["Setting"];
    }

    [Fact]
    public void Values_come_back_to_an_object_that_is_switched_on_later_and_to_one_that_was_spawned()
    {
        SceneObject hidden = null!;
        using var game = With(site =>
        {
            hidden = site.Point("Hidden", new(3, 3));
            hidden.SetActive(false);
            hidden.Add<LocationSavingObject>(saving => saving.UniqueName = "Hidden dial");
            hidden.Add<Dial>();
        });
        Catalogue.Add("Test/Dial", () =>
            new SceneObject("Spawned").Add<LocationSavingObject>(saving => saving.namePrefab = "Test/Dial").Object.Add<Dial>().Object);
        hidden.SetActive(true);
        Catalogue.Template("Test/Dial")!.Copy(new Vector3(4, 0, 1));
        game.Step();
        foreach (var dial in World.FindAll<Dial>())
        {
            // Each gets its own object's name, so values given to the wrong one would show.
            dial.Setting = dial.Name;
            dial.Changed();
        }

        game.ComeBack();
        // The hidden one is still switched off and not found, so only the spawned one is left.
        var spawned = Assert.Single(World.FindAll<Dial>());
        Assert.Equal(spawned.Name, spawned.Setting);
        Assert.Equal(new Vector3(4, 0, 1), spawned.Position);
        hidden.SetActive(true);
        game.Step();
        Assert.Equal("Hidden", hidden.Need<Dial>().Setting);
    }
}
