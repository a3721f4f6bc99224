/*
 * Carries clicks on the HUD and a few keys to the hero, and opens the bag, skills and settings.
 * BindButtons joins the buttons to their handlers; orders to attack, interact or switch Auto go
 * through Listening, which is null while he is dead or takes none. FollowButtons brings the
 * buttons in line with his state and handles the pocket, draw and put-on keys, keeping the first
 * two in mind if they were pressed during a talk. Presses of attack, interaction, sneaking and the
 * bag are also told to the lessons.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;
using Tavrel.Inventory;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Interface;

/// <summary>The buttons that drive the hero and open windows.</summary>
public sealed partial class Status
{
    public ActionButton? AttackButton, InteractionButton, SneakButton, AutoButton;
    public Button? BagButton, SkillsButton, SettingsBtn;

    /// <summary>What was pressed so shortly before the end of a talk is done right after it. Sooner, it was for nothing that he could see.</summary>
    private const float SecondsToRemember = 1;

    /// <summary>
    /// OnSneak presses it, KeepLow keeps it in step with the hero and LetUp releases it. Its IsOn
    /// lights the sneak button even while he is not sneaking.
    /// </summary>
    private readonly LowKey low = new();

    /// <summary>When the keys were last pressed while somebody spoke.</summary>
    private double pocketPressed = double.NegativeInfinity, drawPressed = double.NegativeInfinity;

    private static bool IsBagOpen => InventoryWindow.Instance is { window.isVisible: true };

    /// <summary>The hero, if he can be told anything just now.</summary>
    private static PlayerMainCharacterController? Listening => Hero is { TakesOrders: true, IsDead: false } hero ? hero : null;

    /// <summary>Also while a find is open beside him.</summary>
    private static PlayerMainCharacterController? ListeningToo => IsBesideAWindow && Hero is { IsDead: false } hero ? hero : Listening;

    /// <summary>A find is open, which leaves his belt in sight.</summary>
    private static bool IsBesideAWindow => InterfaceSystem.Current.Focus.TopWindow?.Get<ClosesWithEscape>() is { SharesKeys: true };

    public void OnAttackButtonDown()
    {
        // Nothing happens if he takes no orders, yet the lesson below hears of the press all the
        // same.
        Listening?.Attack(true, true);
        if (AttackTutorial is { IsActiveSelf: true }) DisableAttackHint();
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Attack));
    }

    public void OnAttackButtonUp()
    {
        // Goes to Hero and not to Listening, so that a blow begun while he took orders still ends
        // if he has stopped taking them before the button is let go.
        Hero?.StopAttack();
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Attack));
    }

    public void OnInteractionButtonUp() => Hero?.StopInteract();

    public void OnSneak()
    {
        // Whoever is sneaking can always press again. One who is not is passed over if he has just
        // left off something with the same key.
        if (ListeningToo is { } hero && (hero.IsSneaking || !hero.HasJustLeftOff(GameKeys.Sneak))) low.Press(hero);
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Sneak));
    }

    /// <summary>A task for which the hero had to get down lets him up again.</summary>
    public void LetUp()
    {
        if (Hero is { } hero) low.LetUp(hero);
    }

    private void KeepLow(PlayerMainCharacterController hero) => low.Follow(hero, isOffered: hero.ListensToKeys || IsBesideAWindow);

    public void OnInteractionButtonDown()
    {
        if (Listening is { } hero)
        {
            // The order comes first, so that KeepLow already sees what it has changed in him,
            // without waiting for the next FollowButtons.
            hero.Interact();
            KeepLow(hero);
        }
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Interact));
    }

    /// <summary>Whoever presses it in the middle of a blow or on his way learns why nothing comes of it.</summary>
    public void OnAuto()
    {
        if (Listening is not { } hero || hero.HasJustLeftOff(GameKeys.Auto)) return;
        // Only switching Auto on while he is busy is explained; with AutoFlag already set, the
        // press passes without a word. The order itself is given below in either case.
        if (hero is { AutoFlag: false, movementController.State: not CharacterState.Idle })
        {
            AddQuestMessage(Translations.Fill(Translations.Format("Hud/AutoWaits"), ("key", Controls.Actions.Shown(GameKeys.Auto).Cap())));
            AudioManager.AudioPlayOneShot(hero.RefusalSound);
            AutoSign?.CallOnceHeStands();
        }
        hero.Auto();
        QuestBus.Send(this, "OnAutoClicked");
    }

    public void OpenBagWnd()
    {
        if (Hero is { IsDead: true } || LocationLoader.Instance is { IsShown: true }) return;
        // Once he has been told that his bag is full, the window opens by way of ShowForRoom
        // instead of Show.
        if (Hero is { IsToldOfAFullBag: true }) InventoryWindow.Instance?.ShowForRoom();
        else InventoryWindow.Instance?.Show();
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Bag));
    }

    public void OpenSkillsWnd()
    {
        if (Hero is { IsDead: true }) return;
        PerksInit.Instance?.OpenPerksWindow();
    }

    public void OpenSettingsWnd() => ExitGame.OpenMenu();

    /// <summary>
    /// To be called once for a set of buttons: handlers are added, not replaced, so a second call
    /// would make each click act twice. Attack and interaction go through Hold because their
    /// release matters too.
    /// </summary>
    private void BindButtons()
    {
        Hold(AttackButton, OnAttackButtonDown, OnAttackButtonUp);
        Hold(InteractionButton, OnInteractionButtonDown, OnInteractionButtonUp);
        SneakButton?.Clicked += OnSneak;
        AutoButton?.Clicked += OnAuto;
        // AsksFirst may use up the click, and then nothing is taken from the pocket. The pocket
        // key in FollowButtons obeys the same rule.
        PocketButton?.Clicked += () => { if (!AsksFirst()) OnPocketUse(); };
        NextWeaponButton?.Clicked += OnDraw;
        BagButton?.Clicked += OpenBagWnd;
        QuestButton?.Clicked += OnQuest;
        BlueprintsButton?.Clicked += OnCrafting;
        SkillsButton?.Clicked += OpenSkillsWnd;
        buttonPerksNewLevel?.Clicked += OpenSkillsWnd;
        SettingsBtn?.Clicked += OpenSettingsWnd;
        reanimatorButton?.Clicked += BuyReanimator;
    }

    private static void Hold(Button? button, Action down, Action up)
    {
        button?.PointerDown += pointer => { if (pointer.Button == Key.MouseLeft) down(); };
        button?.PointerUp += pointer => { if (pointer.Button == Key.MouseLeft) up(); };
    }

    /// <summary>What is switched on is lit, however it came to be.</summary>
    private void FollowButtons()
    {
        // Stands before the check for a hero, so the badge is right even while there is none.
        SkillsButton?.Badge = game.skill_points;
        if (Hero is not { } hero) return;
        KeepLow(hero);
        SneakButton?.IsSelected = low.IsOn || hero.IsSneaking;
        AutoButton?.IsSelected = hero.AutoFlag;
        AutoSign?.Show(hero);
        // Read before ShowNextGear, which may change shownGear, so that the message about nothing
        // to draw goes by what was on show when the key was pressed.
        bool hadNothingNext = shownGear.Next == null;
        ShowNextGear(hero);
        if (QuestWindows.IsTalk)
        {
            if (Controls.WasPressed(GameKeys.Pocket)) pocketPressed = GameTime.RealNow;
            if (Controls.WasPressed(GameKeys.Draw) && !Controls.UsesGamepad) drawPressed = GameTime.RealNow; // where the same button leaves a window
        }
        // A press 0.6 seconds ago is still due, one 1.4 seconds ago is not. Negative infinity
        // makes the difference infinite, so a key that was not pressed is never due.
        bool isPocketDue = GameTime.RealNow - pocketPressed < SecondsToRemember, isDrawDue = GameTime.RealNow - drawPressed < SecondsToRemember;
        // Under a window the keys below are left alone, unless it is a find that shares them. The
        // remembered times stay as they are and may run out meanwhile.
        if (Controls.IsInWindow && !IsBesideAWindow) return;
        if (hasBagChanged || shownLack != Lack || PocketButton?.Item is { Cooldown: > 0 }) ShowPocket();
        // A fresh press counts at once, a remembered one only when he takes orders. DressOn runs
        // in each other case, also when AsksFirst has held the use back.
        if (PocketButton is { IsActive: true } && (Controls.WasPressed(GameKeys.Pocket) || isPocketDue && hero.TakesOrders) && !AsksFirst()) OnPocketUse();
        else DressOn();
        if (isDrawDue) OnDraw();
        // Forgotten as soon as he takes orders, or one press would be carried out again on each
        // call until its second is over.
        if (hero.TakesOrders) pocketPressed = drawPressed = double.NegativeInfinity;
        // The order of the conditions matters: PutOn acts on his gear, so it is reached only if
        // the key was pressed, he listens and no button in focus claims that key.
        bool isPutOn = Controls.WasPressed(GameKeys.PutOn) && ListeningToo != null && !InterfaceSystem.Current.Focus.IsForAButton(GameKeys.PutOn) && hero.NewGear.PutOn();
        // Putting on also works beside an open find, but the refusals below are spoken only to a
        // hero who takes orders.
        if (Listening == null) return;
        if (hadNothingNext && Controls.WasPressed(GameKeys.Draw)) AddQuestMessage("Hud/NothingToDraw");
        if (Controls.WasPressed(GameKeys.PutOn) && !isPutOn)
            AddQuestMessage(Translations.Fill(Translations.Format("Hud/NothingToPutOn"), ("key", Controls.Actions.Shown(GameKeys.Draw).Cap())));
    }
}
