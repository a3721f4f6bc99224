using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>
/// The bellows in Masters' Row fill and stand full for a moment, again and again. Whoever presses them down just then, four times, has kept Gudrun's
/// beat, and gets a repair kit for it, once a day. The prompt says when.
/// </summary>
internal sealed class GudrunsBellows : EventOnApplyInteraction
{
    public const int Strokes = 4;

    private const string LastDay = "SmithsBellowsDay";

    /// <summary>Seconds since they last sank. A stroke of the hero's takes less than they need to fill: whoever only hammers the key is always early.</summary>
    private const float FullFrom = 2, SinkAt = 3.3f;

    private const float Flat = 0.45f, Bulging = 1.7f, Skin = 0.34f, Foot = 0.5f, GivesUpBeyond = 4;

    private static readonly Model stand = new(() => new MeshKit(2377).Paint(PlankDark).Legs(0.25f, 0.42f, 0.5f).Paint(Plank)
        .Cuboid(0, 0.42f, 0.05f, 0.66f, 0.08f, 1.15f).Paint(Iron).Rod(new(0, 0.5f, -0.5f), new(0, 0.6f, -1.1f), 0.05f), loose: true);

    private static readonly Model leather = new(() => new MeshKit(2383).Paint(Leather * 0.8f).Cuboid(0, 0, 0, 0.6f, Skin, 1, 0.08f), loose: true);

    private static readonly Model lid = new(() => new MeshKit(2384).Paint(Plank).Cuboid(0, 0, 0.05f, 0.7f, 0.07f, 1.2f).Paint(Iron)
        .Cuboid(0, 0.07f, 0.45f, 0.5f, 0.05f, 0.08f), loose: true);

    private static readonly ParticleStyle sparks = ParticleStyle.Spark with { Life = 1.1f, Spread = 1.4f, Rise = 1.6f };

    private SimpleInteractionObject use = null!;
    private SceneObject skin = null!, board = null!;
    private Vector3 fire;
    private float passed;
    private int done;
    private bool isPlaying;

    private static int Today => (int)(GameManager.CurrentDate / 86400);

    private bool IsFull => passed >= FullFrom;

    public static void Put(Site site, Vector2 at, float turn, Vector3 fire)
    {
        var pump = site.Spot("Bellows", at, turn, room: 1.2f);
        pump.Stand(stand, default, 0);
        pump.Reusable("Smith/Work", "Smith/Bellows");
        pump.Add<GudrunsBellows>(bellows =>
        {
            bellows.use = pump.Need<SimpleInteractionObject>();
            bellows.use.interactionType = InteractionType.Interacting;
            // Opposite the apprentice, who has the handle.
            bellows.use.InteractionPosition =
                [new() { InteractionPosition = new("Stand", pump) { LocalPosition = new(0, 0, 1.3f) }, LookAtPoint = pump }];
            bellows.skin = pump.Part("Skin", leather);
            bellows.board = pump.Part("Lid", lid);
            bellows.fire = fire;
        });
    }

    public override void OnApply()
    {
        if (!isPlaying)
        {
            (isPlaying, done) = (true, 0);
            Status.Instance?.AddQuestMessage("Smith/Rules");
        }
        else if (IsFull) Blow();
        else Status.Instance?.AddQuestMessage("Smith/TooEarly");
        passed = 0;
    }

    protected override void Started() => Every(1, Rest);

    protected override void Frame()
    {
        passed += GameTime.Delta;
        if (passed >= SinkAt) passed = 0;
        float fullness = MathF.Min(1, passed / FullFrom);
        float height = float.Lerp(skin.LocalScale.Y, float.Lerp(Flat, Bulging, fullness), MathF.Min(1, GameTime.Delta * 14));
        skin.LocalScale = new(1, height, 1);
        skin.LocalPosition = new(0, Foot, 0);
        board.LocalPosition = new(0, Foot + Skin * height, 0);
        if (!isPlaying) return;
        (use.ObjectVerb, use.NameTerm) = (IsFull ? "Smith/Now" : "Smith/Wait", "");
    }

    /// <summary>Nobody is asked twice a day, and whoever walks off has stopped.</summary>
    private void Rest()
    {
        use.CanInteract = PlayerPrefsExtend.GetInt(LastDay) != Today;
        if (isPlaying && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) > GivesUpBeyond) Stop();
    }

    private void Stop()
    {
        isPlaying = false;
        (use.ObjectVerb, use.NameTerm) = ("Smith/Work", "Smith/Bellows");
    }

    private void Blow()
    {
        done++;
        SoundSource.PlayAt(Audio.Clip("anvil"), Position);
        ParticleQueue.Emit(sparks, fire, 14 + 6 * done, Vector3.UnitY);
        FloatingTextController.CreateFloatingText($"{done}/{Strokes}", Object);
        if (done < Strokes) return;
        Stop();
        if (!InventoryManager.AddItem(ItemName.Resources_WeaponRepairKit))
        {
            Status.Instance?.AddMessage(InteractionObject.BagIsFull);
            return;
        }

        PlayerPrefsExtend.SetInt(LastDay, Today);
        Rest();
        QuestHelper.ShowAllert("Smith/OnTheBeat");
    }
}
