using System.Globalization;
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

/// <summary>Who and what stands near, and what the use key makes of it. The hero stands at the origin and looks north.</summary>
public sealed class ChoiceTests
{
    [Theory]
    [InlineData("person 0 1.4, crate 0 3.2", "Talk to Johnny")]
    [InlineData("person -1 1, crate 0.9 1.2", "Talk to Johnny")]
    [InlineData("crate 0 1.2, person 0 3.1", "Search supply crate")]
    [InlineData("emptied crate 0 1.2, crate -2.4 0", "Search supply crate")]
    [InlineData("emptied crate 0 1.2, person 2 1.4", "Talk to Johnny")]
    [InlineData("seat 0 1.6, person 2.6 0", "Talk to Johnny")]
    [InlineData("emptied crate 0 1.2", "Open empty supply crate")]
    [InlineData("seat 0 1.6", "Sit")]
    public void The_key_does_what_its_label_says(string scenery, string label)
    {
        using var game = With(site =>
        {
            foreach (string thing in scenery.Split(", ")) Put(site, thing);
        });
        foreach (var emptied in World.FindAll<ContainerObject>().Where(box => box.Name == "emptied")) emptied.MarkSearched();
        game.Wait(0.5f);
        Assert.StartsWith(label, Prompted);

        var named = TheHero.interactionTarget;
        game.Press(GameKeys.Interact);
        Assert.Equal(named, TheHero.interactionObject!.Object);
    }

    private static void Put(Site site, string thing)
    {
        string[] words = thing.Split(' ');
        float x = float.Parse(words[^2], CultureInfo.InvariantCulture), z = float.Parse(words[^1], CultureInfo.InvariantCulture);
        switch (words[0])
        {
            case "person": site.Person(TypeCharacter.Johnny, x, z).Chats(); break;
            case "seat": site.Seat(x, z); break;
            default: site.Container(Containers.SupplyCrate, x, z, words[0]).Holding().Name = words[0]; break;
        }
    }
}
