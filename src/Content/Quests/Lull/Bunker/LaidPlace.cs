/*
 * Turns one hungry enemy into a seated guest. Put sets the plate down and gives it the quest's id;
 * from then on Frame picks the stage by the guest field: with none it calls Invite, with one still
 * far off it walks him nearer, and once he is there it calls Seat, which ends the work.
 */
namespace Tavrel.Content.Quests;

/// <summary>A plate on a table. The first guest who comes near it sits down, and wants nothing more.</summary>
internal sealed class LaidPlace : Component
{
    private const float Smells = 12, Speed = 2;

    private SceneObject? guest;

    /// <summary>Whose quest brings the guests.</summary>
    public string QuestId = "";

    /// <summary>
    /// The id is set as the component is added, because Invite takes only enemies of that quest.
    /// </summary>
    public static SceneObject Put(Vector3 table, string questId)
    {
        var place = new SceneObject("Laid place") { LocalPosition = table };
        place.Part("Plate", QuestProps.Plate);
        place.Add<LaidPlace>(laid => laid.QuestId = questId);
        return place;
    }

    protected override void Frame()
    {
        if (guest == null) Invite();
        else if (Vector3.Distance(guest.Position, Position) is > 0.5f and var way)
        {
            // The share of the way is step over distance, so the pace is even: at 4 away and a
            // frame of 0.05 it is 0.1 / 4 = 0.025. Min stops a long frame from overshooting, and
            // way is over 0.5 here, so never zero.
            guest.Position = Vector3.Lerp(guest.Position, Position, MathF.Min(1, Speed * GameTime.Delta / way));
            guest.Yaw = Euler.Yaw(Position - guest.Position);
        }
        else Seat();
    }

    private void Invite()
    {
        // Takes the first match in the list, not the nearest. A posed figure with the same model
        // takes the enemy's place, so the look is read and the message sent before the enemy's
        // object is destroyed.
        foreach (var enemy in World.FindAll<EnemyCharacterController>())
        {
            if (enemy.IsDead || enemy.QuestName != QuestId || Vector3.Distance(enemy.Position, Position) > Smells) continue;
            guest = Staff.Posed(Trade.Miner, enemy.Position, enemy.Object.Yaw, Gaits.Lurch);
            guest.Need<Creature>().Model = enemy.Object.Need<Creature>().Model;
            enemy.SendMessage();
            enemy.Remove();
            enemy.Object.Destroy();
            return;
        }
    }

    private void Seat()
    {
        const float Behind = 0.7f;
        // The stool is placed in local terms and the sitter in world terms, so they meet only
        // while the plate's object is unturned.
        Object.Stand(Stock.Stool, new(0, 0, Behind), 180);
        var seated = Staff.Posed(Trade.Miner, Position + Vector3.UnitZ * Behind, 180, Postures.Seated);
        seated.Need<Creature>().Model = guest!.Need<Creature>().Model;
        seated.SetParent(Object, keepPlace: true);
        guest.Destroy();
        // Stops Frame, so one plate seats one guest.
        Enabled = false;
    }
}
