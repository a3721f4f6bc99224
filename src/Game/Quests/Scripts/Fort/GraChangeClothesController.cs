using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>
/// In the right shirt the hero is a guard off duty, whom nobody sees until he strikes somebody. It takes them a moment to notice that he has taken
/// it off. Once the quest is done, they go on greeting him.
/// </summary>
public sealed class GraChangeClothesController : Component, IQuestListener
{
    private const float SecondsUntilFirstLook = 2, SecondsToNotice = 1, Grace = 6;

    /// <summary>How far each could see before he was taken in.</summary>
    private readonly Dictionary<EnemyMovementController, float> enemies = [];
    private PlayerMainCharacterController? hero;
    private Routine? change;
    private bool passed;

    /// <summary>The id of the quest.</summary>
    public string QuestName = "";

    /// <summary>The garments that will do.</summary>
    public List<ItemName> itemsBodyId = [];

    /// <summary>Whether the hero passes for one of the garrison at the moment. The sign with the place's name says so.</summary>
    public bool IsDisguised { get; private set; }

    /// <summary>The hero wears one of the garments, and the quest has told him what it is good for.</summary>
    private bool Passes => new JournalQuest(QuestName) is var quest && (quest.Active | quest.Successful).Holds
        && InventoryManager.GetCurrentEquippableItem(EquipmentName.Body) is { } worn && itemsBodyId.Contains((ItemName)worn.ID);

    /// <summary>The quest may begin while he wears one already.</summary>
    public void Heard(QuestMessage message) => LookAtClothes();

    protected override void Started()
    {
        hero = PlayerMainCharacterController.Instance;
        if (hero == null) return;
        hero.OnArmorEquipped += OnCheckArmorEquiped;
        hero.OnDamageDealtActual += OnEnemyTakeDamage;
        QuestBus.Listen(this, QuestMessages.StateChanged);
        After(SecondsUntilFirstLook, CheckItems);
    }

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        if (hero == null) return;
        hero.OnArmorEquipped -= OnCheckArmorEquiped;
        hero.OnDamageDealtActual -= OnEnemyTakeDamage;
    }

    private void CheckItems()
    {
        passed = Passes;
        if (passed) TakeIn();
    }

    private void OnCheckArmorEquiped(Dictionary<EquipmentName, InventoryItemBase?> equippedArmorFactionParts) => LookAtClothes();

    private void LookAtClothes()
    {
        if (Passes == passed) return;
        passed = !passed;
        change?.Stop();
        change = StartRoutine(passed ? ItemEquipped() : ItemUnequipped());
    }

    private void OnEnemyTakeDamage(BaseCharacterController target, int totalDamageDealt, InventoryItemBase? weapon, bool isSneaking)
    {
        if (IsDisguised) Status.Instance?.AddQuestMessage("Quest_Popup/MainQuests/MasterOfDisguise/struck");
        GiveAway();
    }

    private IEnumerator<Wait> ItemEquipped()
    {
        yield return Wait.Seconds(SecondsToNotice);
        TakeIn();
    }

    private IEnumerator<Wait> ItemUnequipped()
    {
        yield return Wait.Seconds(SecondsToNotice);
        if (!IsDisguised) yield break;
        Status.Instance?.AddQuestMessage("Quest_Popup/MainQuests/MasterOfDisguise/bubble_02");
        yield return Wait.Seconds(Grace);
        GiveAway();
    }

    private void TakeIn()
    {
        IsDisguised = true;
        if (Status.Instance?.LocationName is { } sign) (sign.Term, sign.Color) = ("Quest_Popup/MainQuests/MasterOfDisguise/sign", Palette.Good);
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            if (one == null || one.MovementController is not EnemyMovementController legs || !enemies.TryAdd(legs, legs.SearchRange)) continue;
            legs.SearchRange = 0;
        }
    }

    private void GiveAway()
    {
        if (!IsDisguised) return;
        IsDisguised = false;
        Status.Instance?.LocationName?.Color = Palette.Bone;
        Status.Instance?.UpdateLocationName();
        foreach (var (legs, range) in enemies) if (!legs.IsDestroyed) legs.SearchRange = range;
        enemies.Clear();
    }
}
