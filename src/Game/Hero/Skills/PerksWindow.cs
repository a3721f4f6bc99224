/*
 * Shows one group of perks at a time and lets the player buy or take back ranks of the chosen one.
 * A tab that goes on calls Open, which builds the cards anew and chooses a perk; choices and
 * changes of rank end in Refresh, which reads the figures again from GameManager and Perks. The
 * groups must be loaded before the window opens, which PerksInit sees to.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Commerce;

namespace Tavrel.Game.Hero;

/// <summary>Where skill points are spent: a tab for each group, a card for each of its perks, and the ranks of the chosen one.</summary>
public sealed class PerksWindow : BasePopup
{
    public const string Template = "UI/Perks/PerksWindow";

    private static readonly InstanceHolder<PerksWindow> only = new();

    private readonly List<SkillButton> cards = [];

    public static PerksWindow? Instance => only.Value;

    public Label gold = null!, skillPoints = null!;

    /// <summary>Round the points. It is only bright while there are any.</summary>
    public CustomGraphic pointsRing = null!;

    /// <summary>The tabs, in the order of the groups.</summary>
    public List<Toggle> toogles = [];
    public SceneObject skillsContainer = null!;
    public SkillDetails skillDetails = null!;
    public SoundClip? improveSound;

    public Perks.PerkGroup perkID { get; private set; }
    public PerkData? Chosen { get; private set; }

    protected override void Created()
    {
        base.Created();
        only.Value = this;
        // Destroyed has to lift this limit again, with the same object.
        InputManager.LimitPlayerInputTo(Object);
        // The group's number is the index of its tab, so toogles needs one entry for each group.
        foreach (var group in Enum.GetValues<Perks.PerkGroup>())
            toogles[(int)group].Changed += isOn =>
            {
                // A tab that goes off must not build its cards again.
                if (isOn) Open(group);
            };
        skillDetails.improveButton.Clicked += ImproveRank;
        skillDetails.resetButton.Clicked += OnResetButton;
    }

    /// <summary>
    /// Turning the first tab on opens its group through the handler from Created.
    /// </summary>
    protected override void Started() => toogles[0].IsOn = true;

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is { IsDead: true } || LocationLoader.Instance is { IsWorked: true }) OnClose();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        InputManager.RemovePlayerLimitInput(Object);
    }

    public void ImproveRank()
    {
        if (Chosen is null || !Perks.Instance!.Improve(Chosen)) return;
        if (improveSound != null) audioSource?.PlayOnce(improveSound);
        Refresh();
    }

    public void OnResetButton() => OfferController.Open(ResetSkillPoints.Template);

    public void ResetRank()
    {
        if (Chosen != null && Perks.Instance!.Reset(Chosen)) Refresh();
    }

    private void Open(Perks.PerkGroup group)
    {
        perkID = group;
        Chosen = null;
        // Refresh goes through this list, so it mustn't keep cards that are destroyed.
        foreach (var card in cards) card.Object.Destroy();
        cards.Clear();

        var perks = Perks.Instance!.perks[group];
        // The sort is stable: within a colour, perks keep their order by level.
        foreach (var perk in perks.OrderBy(perk => perk.type))
        {
            var card = Catalogue.Make(SkillButton.Template, skillsContainer)!.Need<SkillButton>();
            card.skillInfo = perk;
            card.Object.Name = perk.nameKey;
            card.button.Clicked += () => Choose(perk);
            cards.Add(card);
        }
        // The first by level, which needn't be the first card. If it is locked, so is the rest of
        // the group, and nothing is chosen.
        Choose(perks is [var first, ..] && Perks.IsUnlocked(first.rankData[0]) ? first : null);
    }

    private void Choose(PerkData? perk)
    {
        Chosen = perk;
        Refresh();
    }

    private void Refresh()
    {
        var game = GameManager.Instance!;
        gold.Text = $"{game.gold:0}";
        skillPoints.Text = $"{game.skill_points}";
        pointsRing.Redraw();
        // One spent point can change what is affordable in other groups, so all tabs are counted
        // anew. Without points, each count is 0.
        foreach (var (group, perks) in Perks.Instance!.perks)
            toogles[(int)group].Badge = perks.Count(perk => Perks.WhatHinders(perk) == Perks.Hindrance.None);
        foreach (var card in cards) card.Show(isChosen: card.skillInfo == Chosen);
        skillDetails.ShowDetails(Chosen);
    }
}
