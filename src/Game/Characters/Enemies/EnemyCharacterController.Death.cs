using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Characters;

/// <summary>The enemy's death, and who is told of it.</summary>
public partial class EnemyCharacterController
{
    /// <summary>From so many metres, the hero may not see who falls.</summary>
    private const float Afar = 9;

    /// <summary>He has fallen, and the quests haven't heard of it yet.</summary>
    public bool IsDeathUntold { get; private set; }

    public override void Die()
    {
        if (IsDead) return;
        Health = 0;
        MovementController.Die();
        Pockets.Open(this);
        BecomeCorpse();
        bool isFar = PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) > Afar;
        GameManager.Instance?.AddExperience(Experience, isFar ? KindName : null); // others fight too, and traps
        IsDeathUntold = true;
        After(1, TellDeath);
        enemyAudioController?.PlayDie();
        Object.Get<FallingObject>()?.Activate();
        Status.Instance?.AddZombyMessage(HeroRemarks.Kill, [LocalizationNameKey, .. Classifications.Select(kind => kind.ToString())]);
        base.Die();
    }

    public override void ActivateHowLootContainer()
    {
        dismemberController?.DismemberPartsFromLoot(TakenDamageFromHit, StartHealth);
        dismemberController?.DismemberPartsActiveOnDie();
        base.ActivateHowLootContainer();
        enemyAudioController?.Destroy();
        Object.Get<RandomEnemyMaterial>()?.Destroy();
    }

    /// <summary>The hero leaves the place right after his blow, or the player the game: it was struck all the same.</summary>
    protected override void Destroyed() => TellDeath();

    protected override void Paused(bool isPaused) => TellDeath();

    internal void TellDeath()
    {
        if (IsDeathUntold) SendMessage();
    }

    /// <summary>Tells the quests, in every form that one of them may wait for.</summary>
    public void SendMessage()
    {
        IsDeathUntold = false;
        string key = LocalizationNameKey, scene = Object.Scene.Name; // the hero may be on his way to the next
        if (QuestEnemy)
        {
            QuestBus.Send(this, $"QuestEnemyDead:{key}:{scene}");
            QuestBus.Send(this, $"QuestEnemyDead:{QuestName}_{key}");
            Log.Detail("Quest mob killed");
        }
        else
        {
            QuestBus.Send(this, $"EnemyDead:{key}:{scene}");
            QuestBus.Send(this, $"EnemyDead_{key}:{scene}");
            QuestBus.Send(this, $"EnemyDead:{scene}");
        }
        Lessons.Tell(lesson => lesson.EnemyDied(Object.Name));
        QuestBus.Send(this, $"EnemyDeadForQuest:{key}:{QuestName}");
        foreach (var kind in Classifications) QuestBus.Send(this, $"EnemyDeadClassification:{kind}:{scene}");
    }
}
