namespace Tavrel.Content.Quests;

/// <summary>What must hold for a step to count, beside what it asks. Its words belong into the step's objective.</summary>
internal abstract record Catch
{
    /// <summary>Right now.</summary>
    public virtual bool Holds => true;

    /// <summary>
    /// What the hero thinks when it breaks. With any words, whatever he has done of the step until then is lost; they are empty where somebody else says so.
    /// </summary>
    public virtual string? Loss => null;

    /// <summary>A message to the quests at which it breaks, or a named event.</summary>
    public virtual (string Name, string Parameter)? Message => null;
    public virtual string? Event => null;

    /// <summary>From one hour to another, also across midnight.</summary>
    public sealed record Hours(int From, int To) : Catch
    {
        public override bool Holds => GameManager.Instance is { LocalTime.Hours: var hour }
            && (From < To ? hour >= From && hour < To : hour >= From || hour < To);
    }

    /// <param name="Name">As in <see cref="Climates"/>.</param>
    public sealed record Weather(string Name) : Catch
    {
        public override bool Holds => World.Find<EnvironmentController>()?.currWeatherType?.name == Name;
    }

    public sealed record Worn(ItemName[] Items) : Catch
    {
        public override bool Holds => Array.TrueForAll(Items, static item => InventoryManager.CountInUse((uint)item) > 0);
    }

    public sealed record InHand(ItemName Weapon) : Catch
    {
        public override bool Holds => InventoryManager.CountInUse((uint)Weapon) > 0;
    }

    /// <summary>The hero has come in his own boat.</summary>
    public sealed record ByBoat : Catch
    {
        public override bool Holds => GameManager.Instance?.travelTransport == Transport.Boat;
    }

    /// <summary>The hero walks low, or has only just stood up to use something.</summary>
    public sealed record Sneaking : Catch
    {
        private const float SecondsToUse = 6;

        public override bool Holds => PlayerMainCharacterController.Instance is { } hero
            && (hero.IsSneaking || GameTime.Now - hero.movementController.StoodUpAt < SecondsToUse);
    }

    /// <summary>Nobody is after him.</summary>
    public sealed record Unseen : Catch
    {
        public override bool Holds => Hunter == null;
        public override string Loss => Translations.Fill(Translations.Format("Quest/WasSeen"), ("who", (Hunter as EnemyCharacterController)?.KindName ?? ""));

        private static BaseCharacterController? Hunter => LocationSettings.Instance?.EnemyBaseControllers
            .Find(static enemy => enemy != null && enemy is EnemyCharacterController { IsDead: false, movementController.isHunting: true });
    }

    /// <summary>A camera that says so itself hasn't seen him. Whoever else has doesn't matter.</summary>
    public sealed record Unreported(string Report) : Catch
    {
        public override string Loss => "";
        public override (string, string)? Message => (Report, "");
    }

    /// <summary>Nobody is at the hero's throat: some words want a quiet moment.</summary>
    public sealed record Peace : Catch
    {
        public override bool Holds => PlayerMainCharacterController.Instance is not { IsPressed: true };
    }

    public sealed record Unhurt : Catch
    {
        public override string Loss => "Quest/WasHurt";
        public override string Event => "PlayerDamageTaken";
    }

    /// <summary>None of that breed is laid to rest.</summary>
    public sealed record Sparing(Breed Breed) : Catch
    {
        public override string Loss => "Quest/WasToBeSpared";
        public override (string, string)? Message => ("EnemyDead", $"{Breed}");
    }
}
