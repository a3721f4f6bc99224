/*
 * Notes the scene just entered as the current one, by which MoveClock picks the length of the day.
 * Then it updates what offers and mini quests know of the visit, and the location name in the
 * status.
 */
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Game.Store;

namespace Tavrel.Game.Core;

/// <summary>What happens each time a scene has been entered.</summary>
public sealed partial class GameManager
{
    private void Enter(Scene entered)
    {
        var scene = CurrentSceneName = ConvertToSceneName(entered.Name);
        if (scene == SceneName.MapScene)
        {
            OffersCondition.CountEnterOnGlobalMap++;
            MiniQuestsController.clearLocationQuest = false;
        }
        if (scene == SceneName.Small_Cave_4_T1_CopyToQuest) OffersCondition.WasEnteredInKarstCave = true;
        Status.Instance?.UpdateLocationName();
    }
}
