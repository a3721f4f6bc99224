
/*
 * Plays the bellows in town twice, once to the beat and once blindly, and compares the number of
 * repair kits before and after. The hero is placed beside them for each test, and the game is
 * disposed of after it.
 */
namespace Tavrel.Content.Tests.Trading;

/// <summary>Gudrun's bellows, which are pressed to her beat.</summary>
public sealed class BellowsTests : IDisposable
{
    private readonly Playthrough game = new(nameof(SceneName.Town_of_Masters));

    /// <summary>Near enough to press them, but not to be greeted: a talk stops the time.</summary>
    public BellowsTests() => game.PutHero(Bellows.Position - new Vector3(3.6f, 0, 0));

    private static InteractionObject Bellows => World.Find<GudrunsBellows>()!.Object.Need<InteractionObject>();
    private static int Kits => Playthrough.Count(ItemName.Resources_WeaponRepairKit);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Whoever_presses_them_when_the_prompt_says_so_earns_one_kit_a_day()
    {
        int before = Kits;
        // This press only starts the round; the strokes that count follow in the loop, each made
        // once the prompt has changed to its cue.
        Bellows.ApplyInteraction();
        for (int stroke = 0; stroke < GudrunsBellows.Strokes; stroke++)
        {
            game.Until(() => Bellows.ObjectVerb == "Smith/Now", 5);
            Bellows.ApplyInteraction();
            game.Step();
        }

        Assert.Equal(before + 1, Kits);
        Assert.False(Bellows.CanInteract);
    }

    [Fact]
    public void Whoever_only_hammers_the_key_earns_nothing()
    {
        int before = Kits;
        // Three times the needed strokes, each a full gesture apart, so it is the timing that
        // fails and not the number.
        for (int press = 0; press < 3 * GudrunsBellows.Strokes; press++)
        {
            Bellows.ApplyInteraction();
            game.Wait(Bellows.GestureSeconds);
        }
        Assert.Equal(before, Kits);
    }
}
