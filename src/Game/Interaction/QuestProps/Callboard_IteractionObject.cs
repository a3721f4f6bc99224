using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>The notice board in the world.</summary>
public sealed class Callboard_IteractionObject : InteractionObject
{
    public Callboard_IteractionObject()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        IgnoreAuto = true;
    }

    protected override void Used()
    {
        CallboardController.Instance?.Show();
        DoActionsOnApplyInteraction();
    }
}
