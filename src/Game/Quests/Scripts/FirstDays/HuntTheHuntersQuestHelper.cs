/*
 * Runs one quest's scene in two levels, told apart by the scene name when the rows are described.
 * In LevelJungleMedium a single delayed check counts the living enemies of the quest, and may
 * spawn or remove one. Elsewhere the rows set captive, cage and note from the journal at start,
 * then answer the messages sent under QUEST_KEY. The cage opens by two paths that both end in
 * OpenDoor: at once on arrival at a later stage, or after the turning routine.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The cage in Prop Wood and those in it; in Wet Valley, that there is one crocodile with the key and no more.</summary>
public sealed class HuntTheHuntersQuestHelper : QuestScript
{
    public const string QUEST_KEY = "HuntTheHunters1";

    public static readonly ItemSet[] Wanted = [ItemName.Food_WaterBottle, ItemName.Heal_Sanitizer];

    public string quest = "";
    public SceneObject? captive, captiveExcNote, cage, cageDoor;
    public InteractionObject? io;
    public Action? spawnCrocodile;

    /// <summary>How far the door turns, in degrees.</summary>
    public float yEnd = 160;

    /// <summary>How fast it turns, in degrees a second.</summary>
    public float speed = 90;

    public SceneObject[] forEnable = [], forDisable = [];

    /// <summary>Switched on when the cage is open, so that those inside can walk.</summary>
    public Component[] survivors = [];

    private JournalQuest Its => Journal(quest);

    public void SetActiveExclamantionNoteOfCaptive() =>
        captiveExcNote.OrNone()?.SetActive(Its.At("FindTheCaptive", "HelpToTheCaptive", "SaveTheCaptive").Holds);

    /// <summary>
    /// Sets the final state outright and reads nothing of the old one, so it serves both a hero who
    /// returns later and the end of the animation.
    /// </summary>
    public void OpenDoor()
    {
        cageDoor?.LocalAngles = new(0, yEnd, 0);
        foreach (var survivor in survivors) survivor.OrNone()?.Enabled = true;
        foreach (var obstacle in forEnable) obstacle.SetActive(true);
        foreach (var obstacle in forDisable) obstacle.SetActive(false);
        io?.CanInteract = false;
    }

    protected override void Describe()
    {
        AtStart.If(Its.Absent | Its.Waiting | Its.Successful).Hide(Object).Stop();
        if (Object.Scene.Name == nameof(SceneName.LevelJungleMedium))
        {
            AtStart.Wait(3).If(Its.At("KillCrocodile", "FindTheKey")).Do(KeepOneCrocodile);
            // Without this return the cage rows would be registered in this level too.
            return;
        }

        AtStart.If(!Its.Past("KillTheWaveOfKadavrs")).Show(captive, cage);
        AtStart.If(Its.Past("SaveTheCaptive")).Do(OpenDoor);
        AtStart.Do(SetActiveExclamantionNoteOfCaptive);
        AtStart.If(Its.Past("TimerReSpawnKadavrs")).If(() => LocationManager.Instance is { isNew: true })
            .Send("Main_adv_HuntTheHunters_I_SpawnKadavrs");

        On(QUEST_KEY, "SpeakWithCaptive").If(Its.At("HelpToTheCaptive")).Do(() => GiveQuestItemsPopup.Open(Wanted, Helped));
        On(QUEST_KEY, "SpeakWithCaptive").If(!Its.At("HelpToTheCaptive") & Its.At("KillCrocodile", "ToRick", "EnterOnRainForests", "FindTheKey"))
            .Alert("Quest_Popup/MainQuest/HuntTheHunters1/in_16");
        On(QUEST_KEY, "SpeakWithCaptive").Do(SetActiveExclamantionNoteOfCaptive);
        On(QuestMessages.StateChanged, quest).Do(SetActiveExclamantionNoteOfCaptive);
        On(QUEST_KEY, "OpenTheCage").Do(() => StartRoutine(OpenDoor_Cor()));
    }

    private void Helped()
    {
        // Sent before the note is refreshed, so that a stage changed during the send already
        // counts for it.
        QuestBus.Send(this, QUEST_KEY + ":HelpedToTheCaptive");
        SetActiveExclamantionNoteOfCaptive();
    }

    private IEnumerator<Wait> OpenDoor_Cor()
    {
        // At 160 degrees and 90 a second this takes about 1.8 seconds. The speed must be above
        // zero, or the loop never ends.
        for (float turned = 0; turned < MathF.Abs(yEnd); turned += speed * GameTime.Delta)
        {
            yield return Wait.Frame;
            // The sign comes from yEnd, so a negative angle turns the door the other way.
            cageDoor?.LocalAngles = new(0, MathF.CopySign(turned, yEnd), 0);
        }
        // The loop stops short of the full angle; this sets it exactly and frees those inside.
        OpenDoor();
    }

    private void KeepOneCrocodile()
    {
        // Matches by quest name, not by kind of enemy.
        var crocodiles = World.FindAll<EnemyCharacterController>().FindAll(enemy => enemy.QuestName == quest && !enemy.IsDead);
        // At FindTheKey a count of zero spawns nothing.
        if (crocodiles.Count == 0 && Its.At("KillCrocodile").Holds) spawnCrocodile?.Invoke();
        if (crocodiles.Count < 2) return;
        crocodiles[0].Remove();
        crocodiles[0].Object.Destroy();
    }
}
