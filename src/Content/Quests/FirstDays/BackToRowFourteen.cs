using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Back to the plane, where the last of Rick's squad has kept the passenger list.</summary>
internal sealed class BackToRowFourteen() : GuidedStory(RowFourteen)
{
    private const string Marine = "Wounded marine", Boots = "Okafor's boots", Dies = "MarinerDies", CrateIsEmpty = "AnalyticsFallPointChest";
    private const int SecondsOnTheMap = 2 * 3600;

    protected override void Write()
    {
        StartsByScript("Main", level: 2, after: Stash);
        StartsAsEvent(new()
        {
            nameScene = SceneName.Event_FallPoint, mapKey = LocationNameKey.FallPoint_Event, secondsSceneActivity = SecondsOnTheMap,
            heroLVL = NeverByLevel, keepsAfter = "Location",
        });
        OnStart(new MessageQuestAction("NewFallPointStarted"));

        Travel("Location", SceneName.Event_FallPoint, "PlaneArrowActivated").Sends("FallPointMoveTo").ThenSends("ArrivedToPlane");
        var crate = Box("Footlocker", Containers.SupplyCrate, At(9.9f, 5.6f, turn: 160), Resources_PassengerList);
        Talk("Marine", Resident(Marine)).With(crate).Gives(Weapons_FlareGun).OnDone(new CallQuestAction(static _ => OfferFlareGun()));

        // The flare gun takes its time. So three come at once, and once the first of them lies, an Overtimer, whom no shot holds up.
        var fight = WithBandages(Defend("Passengers", At(20, 1), [Trade.Clerk, Trade.Bather, Trade.Clerk], At(4, -8), [Breed.Overtimer]));
        Advised(fight, static () => Weapons is { IsOffered: true } ? [TutorialScreen.Advice("NextWeapon", "FlareGun")] : []).With(crate).ThenSends(Dies);
        Search("Chest", crate).ThenSends(CrateIsEmpty);
        Travel("ReturnHome", SceneName.Home, "FallPointMapAfterChest").ThenSends("ArrivedHomeFallPoint");
        Bring("Report", Resident(WoundedRick), Resources_PassengerList);

        // Other events wait for the end of this one's time.
        OnSuccess(new CallQuestAction(_ => PlayerPrefsExtend.DeleteKey(MiniQuestsController.ConstMiniQuestsLastSpawnCompletionTime)),
            new MessageQuestAction(Dies));
        Reward(experience: 300, gold: 5, (Food_AirlineMeal, 3));
        Furnish(SceneName.Event_FallPoint, Stage);

        // A hero who has stayed away for longer than the place stays on the map gets it again.
        Furnish(SceneName.Home, _ => Cues.Put(new SceneObject(Id), cues => cues.AtStart.If(new JournalQuest(Id).Waiting)
            .Do(PlayerPrefsX.GetBool(FallPointQuestHelper.AliveKey, true)
                ? () => MiniQuestsController.Instance!.SpawnLocationEvent(Id) : GoOnAtHome)));
    }

    private static WeaponTurns? Weapons => PlayerMainCharacterController.Instance?.WeaponTurns;

    /// <summary>It is meant for those who come now, and one key draws it.</summary>
    private static void OfferFlareGun() => Weapons?.Offer(InventoryManager.Find((uint)Weapons_FlareGun));

    /// <summary>The task once ran out on the way home, for good. Whoever was there has only to report it.</summary>
    private void GoOnAtHome()
    {
        if (Running is not { } quest || QuestItems.Count((int)Resources_PassengerList, withHome: true) == 0) return;
        foreach (var node in quest.Nodes.TakeWhile(node => node.Id != "Report").Where(node => node.Kind != QuestNodeKind.Failure))
            node.SetState(QuestNodeState.True, informListeners: false);
        quest.SetState(QuestState.Active);
        quest.GetNode("Report")!.SetState(QuestNodeState.Active);
    }

    private void Stage(Site site)
    {
        var quest = new JournalQuest(Id);
        var scripts = new SceneObject(Id);
        var marine = site.Person(TypeCharacter.MarineWounded, 8.6f, 4, 150, Bearing.Hurt).Answering(Marine, "Marine").Off();
        var body = site.Person(TypeCharacter.MarineWounded, 8.6f, 4, 150, Bearing.Dead).Off();
        body.Need<Creature>().Model = People.Model(body.Part().Barefoot, seed: (int)TypeCharacter.MarineWounded);
        foreach (var lies in (SceneObject[])[marine, body]) new SceneObject("Mariner_Wounded", lies).WithVolume(0.4f, 0.4f);
        var boots = body.Part(Boots, PropModels.Boots);
        boots.LocalPosition = new(-1.06f, 0, -0.14f); // towards the way, where no grass hides them
        boots.LocalScale = new(1.3f);
        var name = new SceneObject("Name in the boots", body);
        name.WithRemarks("Verb/LookNamed", "OkaforsBoots");
        name.Need<ResourceController>().outlined = boots;
        var passengers = Things.OfType<QuestFoes>().Single();
        Cues.Put(new SceneObject("From the wing"), cues => passengers.FromTheRear(cues).Say("Quest_Popup/FallPoint/Wing")
            .Do(static () => CameraController.Instance?.DoShake()).DestroySelf());
        scripts.Add<FallPointQuestMessage>(script => script.quest = Id);
        scripts.Add<FallPointHeroSpawner>(script =>
        {
            script.QuestID = Id;
            script.PlayerNewSpawnPosition = site.Point("At the furrow", new(-18.4f, -14));
            script.PlayerNewSpawnLookAt = marine;
        });
        scripts.Add<FallPointQuestHelper>(script =>
        {
            script.QuestMessage = Dies;
            script.MarinerWounded = marine;
            script.OffsetRick = site.Point("Marine's place", new(8.6f, 4));
        });
        Cues.Put(scripts, cues =>
        {
            cues.AtStart.If(!quest.Active).Hide(marine);
            cues.AtStart.If(quest.Active & quest.Past("Passengers")).Show(body);
            cues.On(Dies).Show(body).Play(nameof(Bearing.Dead), body);
            cues.On(CrateIsEmpty).Do(() => HisBoots(body, boots));
        });
    }

    /// <summary>They stand beside him, and the view goes from them to him.</summary>
    private static void HisBoots(SceneObject body, SceneObject boots)
    {
        const float Seconds = 10.5f, Him = 4.6f, SecondsToHim = 2.2f;
        Lens near = new(17, 8, 8.8f, Height: 0.33f, Turn: -36), far = new(36, 8, 17, Height: 0.15f);
        new CutSceneBuilder(new SceneObject("His boots").Off(), Seconds).AfterTheFight().Alone(body)
            .Follow(time =>
            {
                float share = (1 - MathF.Cos(Math.Clamp((time - Him) / SecondsToHim, 0, 1) * MathF.PI)) / 2;
                return (Vector3.Lerp(boots.Position, body.Position, share), near.Towards(far, share));
            })
            .Caption(0.5f, "HisBoots/1").Caption(Him, "HisBoots/2").Root.SetActive(true);
    }
}
