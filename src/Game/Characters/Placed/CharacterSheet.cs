using Tavrel.Game.Core;

namespace Character;

/// <summary>The two numbers by which an animator finds one clip.</summary>
public record AnimationSheet(int AnimationPattern = 0, int SpecificAnimationIndex = 0);

/// <param name="Range">The greatest distance at which it is used.</param>
public sealed record CombatAnimationSheet(CombatType Type, float Range = 1.5f, int AnimationPattern = 0, int SpecificAnimationIndex = 0)
    : AnimationSheet(AnimationPattern, SpecificAnimationIndex);

/// <summary>Something to do, with its weight in the draw.</summary>
public abstract record AbstractAnimation(int ProbabilityWeight);

public sealed record GeneralAnimation(AnimationSheet Info, int ProbabilityWeight = 1) : AbstractAnimation(ProbabilityWeight);

public sealed record CombatAnimation(CombatAnimationSheet Info, int Damage, float AttackSpeed = 1, int ProbabilityWeight = 1)
    : AbstractAnimation(ProbabilityWeight);

/// <summary>What a kind of scene characters is like. All who have it share it.</summary>
public sealed class CharacterSheet
{
    /// <summary>Each of them runs one of these.</summary>
    public List<AIBehaviour.Behaviour> BehaviourVariant = [];

    /// <summary>Armour is taken off each hit; dodge is in percent.</summary>
    public int health, armor, dodge;
    public float aggressionRange;
    public Faction characterFaction;
    public List<Faction> hostileFactions = [];
    public List<CombatAnimation> AttacksList = [];

    /// <summary>Whoever idles first begins with <see cref="StartIdle"/>.</summary>
    public bool UseStartIdle, RandomizeIdles = true;
    public GeneralAnimation? StartIdle;
    public List<GeneralAnimation> IdlesList = [], MovementsList = [], StateTransitionsList = [], EnemySpottedList = [], DeathsList = [];

    /// <summary>Never to his own. <see cref="Faction.All"/> means everybody else, if it stands alone.</summary>
    public bool IsFactionHostile(Faction faction) =>
        faction != characterFaction && (hostileFactions is [Faction.All] || hostileFactions.Contains(faction));

    public GeneralAnimation? GetIdleAnimation()
    {
        if (!UseStartIdle) return RandomizeIdles ? GetRandomAnimatioByWeight(IdlesList) : StartIdle;
        UseStartIdle = false;
        return StartIdle;
    }

    public GeneralAnimation? GetMovementAnimation() => GetRandomAnimatioByWeight(MovementsList);
    public GeneralAnimation? GetDeathAnimation() => GetRandomAnimatioByWeight(DeathsList);
    public GeneralAnimation? GetEnemySpottedAnimation() => GetRandomAnimatioByWeight(EnemySpottedList);
    public GeneralAnimation? GetStateTransitionAnimation() => GetRandomAnimatioByWeight(StateTransitionsList);

    /// <summary>One of them by weight; none if they weigh nothing.</summary>
    public static T? GetRandomAnimatioByWeight<T>(IReadOnlyList<T> animations) where T : AbstractAnimation
    {
        int drawn = Chance.Range(1, animations.Sum(one => one.ProbabilityWeight) + 1);
        foreach (var one in animations)
        {
            if (one.ProbabilityWeight >= drawn) return one;
            drawn -= one.ProbabilityWeight;
        }
        return null;
    }
}
