/*
 * Holds the state that the hero's other code shares, with no logic of its own. The two static
 * flags belong to no single hero object, and his legs ask IsArriving each frame before they read
 * the player's controls.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;

namespace Tavrel.Game.Hero;

/// <summary>What the hero knows of himself.</summary>
public sealed partial class PlayerMainCharacterController
{
    private static readonly PerRun<bool> isArriving = new(() => false), isInvisible = new(() => false);

    /// <summary>Whether the hero rides in or sleeps. He does nothing else meanwhile.</summary>
    public static bool IsArriving { get => isArriving.Value; set => isArriving.Value = value; }
    public static bool IsInvisibleGenomActive { get => isInvisible.Value; set => isInvisible.Value = value; }

    // ---- His parts ----
    public PlayerMovementController movementController = null!;
    public PlayerAudioController? playerAudioController;
    public SoundSource? PlayerAudioSource;
    /// <summary>
    /// Null until assigned, as is the next; the null! only silences the compiler, so an earlier use
    /// throws.
    /// </summary>
    public Player inventoryPlayer = null!;
    public InventoryPlayer iPlayer = null!;
    public PlayerCharacterBodyController? currentBodyController;

    // ---- Targets ----
    public List<string> EnemyTag = [HostileTag];
    public float targetSearchRange = 7.5f;
    public SceneObject? enemyTarget;
    /// <summary>
    /// Stored apart from enemyTarget: setting either leaves the other as it was.
    /// </summary>
    public BaseCharacterController? enemyTargetCharacterController;

    // ---- Hints ----
    public bool Hint_FirstCraft_AxePickaxe_done, Hint_Building_done;
    public bool AutoHintDone;
    public int takeAllTutorialState;
}
