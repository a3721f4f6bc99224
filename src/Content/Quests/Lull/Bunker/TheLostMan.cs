/*
 * Writes a quest in the quarry: heal the lost man, find his friend's body and the map, bury him,
 * lead the man out and dig up a stash. The stage is built from the state of the burial step, which
 * Burying reads from the running quest. Burial uses it to choose between no grave, a heap to dig
 * and a finished grave, and the body is left out once the burial is done.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A man has sat behind the powder store for a month. He knows the way; he is waiting for his friend, who had the map.</summary>
internal sealed class TheLostMan() : QuestStory(QuestId)
{
    public const string QuestId = "Side_SalvationOfTheLost";

    private const string Lost = "Lost man", Friend = "His friend", Dead = "Walter", Grave = "Walter's grave";
    /// <summary>
    /// Healed is sent by the first step and handed to the helper as the message it knows. Bury is
    /// both the name of the step and the key by which Burying finds it again.
    /// </summary>
    private const string Healed = "LostManIsHealed", Bury = "Bury";

    private static readonly Vector2 hiding = new(26.6f, -16.4f), fallen = new(-14, 12.6f), grave = new(-16.4f, 13.4f), way = new(0, -33);

    protected override void Write()
    {
        In(SceneName.Stone_Quarry);
        StartsWith(Prop("Tins", QuestProps.RowOfTins, At("SalvationLostBoxTeleport"), "Verb/Look"), level: 32, after: TheOtherHalf.QuestId);
        var lost = Resident(Lost);
        Bring("Heal", lost, Heal_FirstAidKit).Shows(Lost).ThenSends(Healed);
        Use("FindBody", Takeable("Map", QuestProps.FoldedMap, At(fallen.X + 1.2f, fallen.Y - 0.6f), seconds: 1)).Shows(Friend);
        Defend("SpawnAgr", At(-30, 4), (Breed.Guard, 2));
        Defend("KillKadavres", At(-6, 18), (Trade.Miner, 2), Breed.Runner);
        // The cue is put together from the quest's id and the name of the grave, which Burial
        // passes to the site too. Its odd spelling is part of the text to be matched.
        Use(Bury, Resident(Grave)).Until($"FinishedQuestObjectIteraction:{Id}:{Grave}").Shows(Grave);
        // Stands on the same spot as the hurt figure, so the talk below hides that one, and the
        // body with it.
        var ready = Person(Survivor, At(hiding.X, hiding.Y), Bearing.Standing, "Man with a map");
        Talk("ReturnToNpc", ready).Hides(Lost, Dead);
        // Ends on a cue and not on arrival alone; the zone laid around the same point in the
        // script block has a radius of 4.
        Escort("NpcEscaped", ready, At(way.X, way.Y)).Until("SalvationLost:Escaped").ThenGoes();
        Go("SpawnStash", At(-17, -24), radius: 5);
        Use("FindStache", Prop("Cross", QuestProps.ChalkCross, At(-17.6f, -26.4f), "Verb/Dig", seconds: 3));
        var stash = Box("Stash", Containers.SupplyCrate, At(-19.4f, -26.8f), (Resources_Saltpetre, 6), Heal_FirstAidKit);
        // Hidden at first, as it is to be dug up at the cross, the step before it is searched.
        stash.IsHidden = true;
        Search("LootStash", stash);
        Reward(experience: 1350, gold: 5, (Food_CannedMeat, 3));

        Script<SalvationOfTheLostQuestHelper>((script, set) =>
        {
            script.quest_0 = Id;
            script.QuestMessage = Healed;
            script.NPC = set.Figure(Lost, Survivor, hiding, 160, Bearing.Hurt, "SalvationLostQuests:SpeakWithSalvationLost");
            // The group carries the name that FindBody shows, so the grave and the body put into
            // it come with that step.
            script.Body = set.Group(Friend);
            Burial(set).SetParent(script.Body, keepPlace: true);
            // Without a running quest Burying is null, which isn't True, so the body lies there;
            // it is left out only when the burial is done.
            set.Mute(Dead, SurvivorMissfortune, fallen, 30, Bearing.Dead).Into(script.Body)
                .SetActive(Burying != QuestNodeState.True);
            set.Zone(way, radius: 4);
        });
    }

    /// <summary>Whoever gave the quest up buries Walter anew.</summary>
    private QuestNodeState? Burying => Running is { State: QuestState.Active or QuestState.Successful } quest ? quest.GetNode(Bury)?.State : null;

    /// <summary>A heap to dig in from the step that asks for it, and a grave from then on.</summary>
    private SceneObject Burial(StageSet set)
    {
        // Read once, so that the choices below rest on the same state.
        var state = Burying;
        var burial = set.Site.Burial(grave, 30, Id, Grave);
        burial.Object.SetActive(state is QuestNodeState.Active or QuestNodeState.True);
        // A heap still to be dug goes back as it was made. Past this point the burial is done, so
        // it can't be used again, the heap and its mark are put away and the stone is set up.
        if (state != QuestNodeState.True) return burial.Object;
        burial.CanInteract = false;
        burial.garbage!.SetActive(false);
        burial.exclamaitonNote!.SetActive(false);
        burial.tombstone!.SetActive(true);
        return burial.Object;
    }
}
