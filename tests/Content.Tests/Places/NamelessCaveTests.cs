/*
 * Checks how the cameras of a cave raise the alarm, and what becomes of one that is struck from
 * behind. AloneWith clears the scene and sets down a single miner, whose isHunting then tells
 * whether a report or a noise has reached him. Apply takes the hero to a thing and uses it until a
 * condition holds. xUnit makes a new instance for each case, so each begins in a fresh Playthrough
 * that Dispose closes.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>The ways past a camera.</summary>
public sealed class NamelessCaveTests : IDisposable
{
    private const string Cave = nameof(SceneName.Nameless_cave);

    /// <summary>Before camera 5, which looks south-east.</summary>
    private static readonly Vector3 inSight = new(20.6f, 0, -2.6f);

    private readonly Playthrough game = new(Cave, prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 26);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Nameless_cave), true);
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_camera_reports_who_moves_and_nobody_who_stands_still()
    {
        var man = AloneWith(new(23, 0, -9.6f));
        var eye = World.FindObject("Camera 5")!.Need<QuestCameraController>();
        // Waiting for on and then off catches the moment the camera goes out, so the hero is never
        // set down in the middle of a lit spell.
        game.Until(() => eye.camera!.IsActive, seconds: 9);
        game.Until(() => !eye.camera!.IsActive, seconds: 9);
        game.PutHero(inSight);
        game.Wait(12);
        Assert.False(man.movementController!.isHunting);
        game.Until(() =>
        {
            // The term is -1 or 1 and flips every half second: at 3.2 it is 6 % 2 * 2 - 1 = -1, at
            // 3.6 it is 1. So he keeps walking to and fro about the spot.
            game.Steer(inSight + new Vector3((int)(GameTime.Now * 2) % 2 * 2 - 1, 0, 0));
            return man.movementController.isHunting;
        }, seconds: 8);
        game.Until(static () => Status.Instance!.QuestMessageText is { IsActive: true, News.Text: var said } && said == Translations.Format("NamelessCave/Reported"), 1);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_hat_is_put_on_quietly_and_blows_are_heard(bool hasHat)
    {
        var man = AloneWith(new(23, 0, -9.6f));
        if (hasHat) Apply("Box of paper hats", () => !World.FindObject("Box of paper hats")!.Need<SimpleInteractionObject>().CanInteract);
        Apply("Back of camera 5", () => World.FindObject("Camera 5") == null);
        Assert.Equal(!hasHat, man.movementController!.isHunting);
        game.Restart(Cave);
        game.Wait(1);
        Assert.Null(World.FindObject("Camera 5"));
        // Camera 6 shows that the restarted cave does have its cameras, and that only the struck
        // one stays away.
        Assert.NotNull(World.FindObject("Camera 6"));
    }

    private void Apply(string thing, Func<bool> until)
    {
        var use = World.FindObject(thing)!.Need<SimpleInteractionObject>();
        game.PutHero(use.Position);
        game.Use(use, until);
    }

    /// <summary>He is short-sighted, but hears what is reported.</summary>
    private EnemyCharacterController AloneWith(Vector3 place)
    {
        game.SendEnemiesHome();
        var man = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T4, Trade.Miner))!.Copy(place).Need<EnemyCharacterController>();
        man.movementController!.SearchRange = 0.1f;
        return man;
    }
}
