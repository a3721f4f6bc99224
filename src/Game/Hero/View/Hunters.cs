using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>Those who are after the hero, as far as the view has to know: whether there is a fight, and from how near all of it is seen.</summary>
internal sealed class Hunters
{
    /// <summary>Metres from the hero within which a fight begins, and within which it goes on.</summary>
    private const float Near = 6, Far = 12;

    /// <summary>Whoever shoots from farther than this, or is taller, is better seen from afar.</summary>
    private const float GunsReach = 3, Giant = 3.2f;

    /// <summary>Seconds after which a fight without hunters is over, and after which the view goes by a change in who is where.</summary>
    private const float AfterTheLast = 6, ToBeSure = 1;

    /// <summary>Seconds for which whoever has lined up an attack from a few steps away stays in the picture, since the next one follows.</summary>
    private const float OfAStriker = 4;

    private double lastSeen = double.NegativeInfinity, struck = double.NegativeInfinity;
    private BaseCharacterController? striker;
    private float secondsOfDuel, secondsLost;

    /// <summary>Whether there is one of them now.</summary>
    public bool AreThere { get; private set; }

    /// <summary>Whether one of them can strike at him with a step or two.</summary>
    public bool AreAtHand { get; private set; }

    /// <summary>Whether a single one is left, who needs no room.</summary>
    public bool IsDuel { get; private set; }

    /// <summary>Whether somebody needs the wide view. It stays so until the fight is over, or has become a duel.</summary>
    public bool NeedRoom { get; private set; }

    public bool IsFight => GameTime.Now - lastSeen < AfterTheLast;

    /// <summary>After a talk or a film, a fight begins anew.</summary>
    public void Forget() => lastSeen = double.NegativeInfinity;

    /// <param name="down">Over the ground, towards the player.</param>
    /// <param name="isFromNear">The view has come nearer for the fight, so that it may lose somebody.</param>
    /// <param name="view">Gets all who are to be seen.</param>
    public void Look(PlayerMainCharacterController hero, Vector3 down, bool isFromNear, ref FightView view)
    {
        if (!IsFight) NeedRoom = IsDuel = false;
        float reach = IsFight ? Far : Near, nearest = float.MaxValue;
        int count = 0;
        bool isOneLost = false, isOneLarge = false, strikesAllRound = false;
        AreThere = AreAtHand = false;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not EnemyMovementController { IsOnHunt: true } legs) continue;
            var way = (enemy.Position - hero.Position) with { Y = 0 };
            float away = way.Length();
            if (away > Far) continue;
            AreThere |= away < reach;
            if (away > FightView.AtHand && legs.animator.StateTag is "WindUp" or "Slam") (striker, struck) = (enemy, GameTime.Now);

            // The view is there before him, as he will be open to a blow there.
            if (enemy.Object.Get<RushAttack>()?.End is { } end)
            {
                (striker, struck) = (enemy, GameTime.Now);
                view.Add((end - hero.Position) with { Y = 0 }, isStriker: true);
            }
            bool isStriker = enemy == striker && GameTime.Now - struck < OfAStriker;
            view.Add(way, isStriker || IsDuel);
            AreAtHand |= isStriker || away < FightView.AtHand;
            isOneLost |= isFromNear && Vector3.Dot(way, down) > Near;
            isOneLarge |= legs.CloseAttackRange > GunsReach || enemy is EnemyCharacterController { DetectedIconPoint.LocalPosition.Y: > Giant };
            strikesAllRound |= legs.SpecialAttacksList.Exists(static attack => attack is SlamAttack and not RushAttack);
            nearest = MathF.Min(nearest, away);
            count++;
        }
        if (AreThere) lastSeen = GameTime.Now;
        bool needsRoom = isOneLarge || strikesAllRound;
        secondsOfDuel = count == 1 && nearest < Near - 1 && !needsRoom ? secondsOfDuel + GameTime.Delta : 0;
        IsDuel = secondsOfDuel > ToBeSure || IsDuel && !needsRoom && (count == 0 || count == 1 && nearest < Near + 1);
        secondsLost = isOneLost ? secondsLost + GameTime.Delta : 0;
        NeedRoom = isOneLarge || secondsLost > ToBeSure || NeedRoom && !IsDuel;
    }
}
