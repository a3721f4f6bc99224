using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>The notice board in the world.</summary>
public sealed class Callboard_IteractionObject : InteractionObject
{
    /// <summary>When the offers that he has read are taken down.</summary>
    private static readonly PerRun<DateTime> readUntil = new(static () => default);

    public Callboard_IteractionObject()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        IgnoreAuto = true;
    }

    public override bool IsSpent => !HasNews && readUntil.Value == CallboardController.NextUpdate;

    protected override void Used()
    {
        CallboardController.Instance?.Show();
        readUntil.Value = CallboardController.NextUpdate;
        DoActionsOnApplyInteraction();
    }
}
