/*
 * Checks that lookups follow changes and stay within bounds. World must find an object under its
 * present tag and name only, and Catalogue and PictureFolder must answer unsuitable keys with
 * null. The constructor starts a new World for each test.
 */
namespace Tavrel.Engine.Tests.Objects;

public sealed class FindingTests
{
    public FindingTests() => World.Begin(seed: 1);

    [Fact]
    public void Who_changes_his_tag_or_name_is_found_once_and_only_under_the_new_one()
    {
        var tree = new SceneObject("Tree") { Tag = "Resource" };
        Assert.True(World.FindTagged("Resource") == tree);
        Assert.True(World.FindObject("Tree") == tree);
        // Leaving a tag and taking it again must not enter the object twice.
        tree.Tag = SceneObject.Untagged;
        tree.Tag = "Resource";
        Assert.Single(World.FindAllTagged("Resource"));

        tree.Name = "Stump";
        tree.Tag = "Decorations";
        Assert.True(World.FindTagged("Resource") == null);
        Assert.True(World.FindObject("Tree") == null);
        Assert.True(World.FindObject("Stump") == tree);
    }

    [Fact]
    public void A_stored_key_reaches_what_the_catalogue_lists_and_no_file()
    {
        Catalogue.Add("Resource/Letter", () => new SceneObject("Letter"));
        // A backslash counts as a slash, but a key with dots is refused even where it would lead
        // back to the same entry.
        Assert.NotNull(Catalogue.Template("Resource\\Letter"));
        Assert.Null(Catalogue.Find<SoundClip>("Resource/Letter"));
        Assert.Null(Catalogue.Template("Resource/../Resource/Letter"));

        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["pictures"]);
        foreach (string file in new[] { "secret.svg", "pictures/open.svg" })
            File.WriteAllText(folder[file], """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8"><rect width="8" height="8"/></svg>""");
        var pictures = new PictureFolder(folder["pictures"]);
        // The picture inside the folder must load, otherwise the nulls below would prove nothing.
        // They cover climbing out with and without the extension, and an absolute path.
        Assert.NotNull(pictures.Load("open"));
        Assert.All(new[] { "../secret", "../secret.svg", folder["secret.svg"] }, key => Assert.Null(pictures.Load(key)));
    }
}
