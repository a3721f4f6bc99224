using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The man himself, his hatch for exchanges, the wall that hides him, and the controller of his requests.</summary>
[ContentModule]
internal static class TheAlchemist
{
    /// <summary>The name of his object, for quests.</summary>
    public const string Person = "The Alchemist";

    private const float SlideSeconds = 0.6f, SlideMetres = 3.2f;

    private static readonly StateMachine slidingWall = new()
    {
        States = [new("Shut", null), Slide("Opening", share => share), Slide("Closing", share => 1 - share)],
        Transitions = [new("*", "Opening", "Open", 0), new("*", "Closing", "Close", 0)],
        Triggers = ["Open", "Close"],
    };

    /// <summary>Thin enough to stand inside the wall: a doorway, and steps that go down towards a green light.</summary>
    private static readonly Model doorway = new(() =>
    {
        var kit = new MeshKit(2025).Paint(Paints.Copper).Cuboid(0, 0, 0, 2.5f, 2.7f, 0.2f)
            .Paint(Paints.Pitch * 0.3f, 0).Cuboid(0, 0, 0, 2.1f, 2.5f, 0.24f);
        for (int step = 0; step < 4; step++)
            kit.Shine(Paints.Slime * (0.7f - step * 0.15f), 0.8f).Cuboid(0, 0.1f + step * 0.3f, 0, 1.9f - step * 0.3f, 0.12f, 0.28f);
        return kit;
    }, loose: true);

    public static void Register()
    {
        Atlas.AddTo(SceneName.Singing_Caves, Door);
        Atlas.AddTo(SceneName.Alchimist, Lab);
        Atlas.AddTo(SceneName.Home, _ => new SceneObject("Spare Brew").Add<OptionalQuestController>(script =>
        {
            script.firstOptionalQuest = "Optional_InventoryControl";
            script.secondOptionalQuest = BackToTheValley.QuestId;
            script.thirdOptionalQuest = AnotherCollar.QuestId;
            script.questsList = [new("Event_RottenRocks")];
        }));
    }

    public static void AddController(SceneObject keeper) => keeper.Add<AlchimistQuestController>(controller =>
    {
        controller.alchemist_loot = LootTables.Key("AlchemistRequest");
        controller.medic_loot = LootTables.Key("MedicRequest");
        controller.alchemistSprite = Speakers.PictureOf(Alchemist);
        controller.medicSprite = Speakers.PictureOf(Medic);
        controller.alchemstFlask = ItemManager.database[Resources_FlaskofDubiousLiquid].icon;
        controller.medicLogo = ItemManager.database[Heal_FirstAidKit].icon;
        controller.alchemstEnter = "door";
    });

    /// <summary>
    /// Where the alchemist or the medic takes what was asked for. Whoever comes near it is greeted, and gets a request. The first time he has to ring, unless
    /// he was sent for.
    /// </summary>
    /// <param name="name">One of the names of <see cref="WindowsUITrigger"/>.</param>
    /// <param name="near">Metres. Where people pass for other reasons, only whoever steps up to the counter means it.</param>
    /// <param name="storyFirst">The object of whoever stands there, if the story has to be over with that person before the greeting.</param>
    public static void SupplyCounter(this Site site, string name, Vector2 at, float turn, float near = 5, string? storyFirst = null)
    {
        var counter = site.Spot(name, at, turn, room: 1.5f);
        counter.Stand(Stock.Counter, default, 0);
        var hatch = counter.Usable<WindowsUITrigger>("Verb/Use", "Alchemist/Counter", use => use.IgnoreAuto = true);
        counter.Volume(near).Add<Greeter>(greeter => (greeter.Hatch, greeter.StoryFirst) = (hatch, storyFirst));
    }

    private static ClipState Slide(string name, Func<float, float> open) => new(name, new()
    {
        Name = name, Seconds = SlideSeconds, Events = [(0, nameof(LightSwitcher.SwitchLight)), (0, nameof(LightSwitcher.Sound))],
        Moves = (frame, share) => frame.Child("SmoothWall")!.LocalPosition = new(0, -SlideMetres * open(share), 0),
    });

    private static void Lab(Site site)
    {
        site.Person(Alchemist, 0.6f, 4, turn: 150).Listens().Name = Person;
        site.SupplyCounter(WindowsUITrigger.Alchemist, new(4.6f, 2.6f), turn: 220);
    }

    private static void Door(Site site)
    {
        var wall = site.Ground.Child("SmoothWall")!;
        var frame = new SceneObject("Wall frame") { LocalPosition = wall.Position };
        wall.SetParent(frame, keepPlace: true);
        frame.Part("Doorway", doorway);

        var passage = site.Ground.GetInChildren<LocationTransition>()!;
        passage.Object.Name = "EnterToAlchimistCave";
        new SceneObject("PointExit", passage.Object).Position = passage.returnPoint!.Position;
        new SceneObject("LookAt", passage.Object).Position = new(-23, 0, 18);

        var entrance = site.Spot("Lab door", new(-22, 27.4f), 0, room: 0).Volume(radius: 3).Add<AlchemistLabEnter>(door =>
        {
            door.wallDoorAnim = frame.Add<Animator>(animator => animator.Controller = slidingWall);
            door.intoAlchemistSceneExit = passage;
            door.caveEntranceTrigger = site.OnEntering<SendMessageOnTrigger>(new(-21, 12), radius: 4,
                trigger => trigger.messages = [AlchimistQuestController.CaveEntranceMessage]).Object;
        });
        var glow = new SceneObject("Light of the lab", frame) { LocalPosition = new(0, 1.4f, -0.4f) }.Add<PointLight>(lamp =>
        {
            lamp.Light = new(2.4f, 5, 1.6f);
            lamp.Reach = 7;
            lamp.Enabled = false;
        });
        frame.Sounds("stone-slides", loops: false, always: false);
        frame.Add<LightSwitcher>(switcher =>
        {
            switcher.lightPoint = glow;
            switcher.lab = entrance;
        });
    }

    private sealed class Greeter : HeroTrigger
    {
        private const float SecondsBetweenLooks = 0.5f, SecondsOfRest = 1.5f;

        private Routine? greeting;

        public WindowsUITrigger Hatch = null!;
        public string? StoryFirst;

        private bool HasStory => QuestStage.Goals.Exists(goal => QuestUtilities.IsOfStory(goal.Quest)
            && goal.Step is Objective.Use { Thing.Name: var used } && used == StoryFirst);

        /// <summary>Whether the hero only passes: he walks past, or away from the last talk, or looks at something else.</summary>
        private static bool IsPassing => QuestAlertUI.IsWindowOpen || QuestAlertUI.Instance is { Attention: { IsAsked: false, SecondsAtRest: < SecondsOfRest } };

        protected override void Started()
        {
            if (StoryFirst != null) Every(SecondsBetweenLooks, () => Hatch.CanInteract = Hatch.HasRequest || !HasStory);
        }

        protected override void HeroEntered()
        {
            if (Hatch.HasRequest) greeting = StartRoutine(GreetAfterTheStory());
        }

        protected override void HeroLeft() => greeting?.Stop();

        private IEnumerator<Wait> GreetAfterTheStory()
        {
            while (HasStory || IsPassing) yield return Wait.Seconds(SecondsBetweenLooks);
            Hatch.NPCAlertTrigger();
        }
    }
}
