using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Lets the plain enemies of a quest find the hero from anywhere in the place.</summary>
public sealed class StartHunting : Component
{
    public const float FarSearchRange = 300;

    public string QuestName = "";

    public static void HuntingAll(string questName)
    {
        foreach (var character in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (character is EnemyCharacterController { QuestEnemy: true, movementController: { } legs } enemy
                && enemy.GetType() == typeof(EnemyCharacterController) && enemy.QuestName == questName)
                legs.SearchRange = FarSearchRange;
    }

    public void HuntingAll() => HuntingAll(QuestName);
}
