using Tavrel.Game.Core;
using Tavrel.Game.Hazards;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Characters;

/// <summary>A fight that begins when the door beside it is opened.</summary>
public abstract class BossFight : Component
{
    /// <summary>Where the boss appears.</summary>
    public SceneObject BossSpawnPoint = null!;

    /// <summary>The key of his template.</summary>
    public string BossObject = "";

    public abstract void StartFight();
}

/// <summary>
/// The boss of the bunker. While he is fought, a barrier of beams slides across his room and stays; when he falls it slides back, and the door
/// opens. A fight that the hero leaves begins anew with the next opening of the door.
/// </summary>
public sealed class Mutant_Bunker01_Fight : BossFight
{
    /// <summary>Stored once he is beaten.</summary>
    public const string DeadKey = "BossIsDead";

    private const float SlideSeconds = 6, SecondsUntilCovered = 1, SecondsUntilWatched = 1;

    private SceneObject? bossInstance;

    /// <summary>Whoever opens the door again knows whom he will find.</summary>
    private bool isMet;

    private Routine? slide, bossStateCoroutine;

    /// <summary>What slides, and from where to where. All three stand at the root of the scene.</summary>
    public SceneObject LazersObject = null!, LazerStartObject = null!, LazerStopObject = null!;
    public LazerController LazerControll = null!;

    /// <summary>Covers the room until the door is opened.</summary>
    public SceneObject? PlaneTop;

    public static bool bossDead => PlayerPrefsX.GetBool(DeadKey);

    /// <summary>The living boss.</summary>
    public EnemyCharacterController? bossController => bossInstance.OrNone()?.Get<EnemyCharacterController>() is { IsDead: false } boss ? boss : null;

    private DoorObject Door => Object.Need<DoorObject>();
    private Collider Doorway => Object.GetAll<Collider>().First(shape => shape.IsVolume);

    public override void StartFight()
    {
        if (bossDead) return;
        Doorway.Enabled = true;
        Slide(LazerStopObject);
        SpawnBoss();
        LazerControll.LazerShow();
    }

    protected override void Started()
    {
        Doorway.Enabled = false;
        if (bossDead) Door.OpenDoorNoSound();
        else StartRoutine(Reset());
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag != "Player" || bossDead) return;
        Doorway.Enabled = false;
        Door.CloseDoor();
    }

    private IEnumerator<Wait> Reset()
    {
        yield return Wait.Seconds(SecondsUntilCovered);
        if (!Door.IsOpen) PlaneTop?.SetActive(true);

        // The place remembers whoever is in it, also the boss of a fight that was broken off.
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(0.1f));
        foreach (var left in World.FindAll<EnemyCharacterController>())
        {
            if (left.IsDead || left.Object == bossInstance || left.iSO?.namePrefab != BossObject) continue;
            left.Remove();
            left.Object.Destroy();
        }
    }

    private void SpawnBoss()
    {
        if (bossController != null) return;
        bossInstance = Catalogue.Template(BossObject)!.Copy(BossSpawnPoint.Position, BossSpawnPoint.Rotation, GameManager.GetParentOfTag("Enemy"),
            made => made.Need<EnemyCharacterController>().RollLoot());
        if (!isMet) CameraController.Instance?.Meet(bossInstance);
        isMet = true;
        bossStateCoroutine?.Stop();
        bossStateCoroutine = StartRoutine(CheckBossState());
    }

    private IEnumerator<Wait> CheckBossState()
    {
        yield return Wait.Seconds(SecondsUntilWatched);
        while (bossController != null) yield return Wait.PhysicsStep;
        CompletFight();
    }

    /// <summary>Stored at once, together with what he leaves behind, so that he can't come back after a crash.</summary>
    private void CompletFight()
    {
        PlayerPrefsX.SetBool(DeadKey, true);
        PlayerPrefsExtend.Save();
        Slide(LazerStartObject);
        LazerControll.LazerReset();
        Door.OpenDoorNoSound();
    }

    private void Slide(SceneObject to)
    {
        slide?.Stop();
        slide = StartRoutine(Move(to.Position.X));
    }

    private IEnumerator<Wait> Move(float to)
    {
        float from = LazersObject.Position.X;
        for (float passed = 0; passed < SlideSeconds;)
        {
            passed += GameTime.Delta;
            LazersObject.Position = LazersObject.Position with { X = float.Lerp(from, to, MathF.Min(1, passed / SlideSeconds)) };
            yield return Wait.Frame;
        }
    }
}
