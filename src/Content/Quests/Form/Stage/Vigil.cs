namespace Tavrel.Content.Quests;

/// <summary>
/// Somebody whose time has come. Whoever uses him kneels down beside him and tells the scene's scripts, and the player sees the two from near by.
/// </summary>
internal sealed class Vigil(QuestStory story, QuestThing dying, string cue, string last, string farewell) : Staged(story, new(dying.Spot.Scene))
{
    /// <summary>He has fallen back by the time of the farewell.</summary>
    private const float Seconds = 8.2f, Speaks = 0.5f, Falls = 3.6f, Farewell = 4.8f;

    public override void Put()
    {
        if (dying.Interaction is not { IsDying: false } talk) return;
        talk.IsDying = true;
        talk.ObjectVerb = "Verb/SitWith";
        talk.Object.MakesNoSmallTalk();
        var film = Film(talk.Object);
        talk.Object.Add<Kneels>(beside => beside.Film = film);
    }

    private CutScene Film(SceneObject person)
    {
        var film = new CutSceneBuilder(new SceneObject("Last words").Off(), Seconds)
            .Follow(time => (person.Position, new(Pitch: 38, Distance: 18 - time * 0.25f, FieldOfView: 13, Height: 0.6f)))
            .Cue(0, () => StepBeside(person)).Cue(0, () => QuestBus.Send(person, cue))
            .Caption(Speaks, last).Caption(Falls, "").Caption(Farewell, farewell).Scene;
        film.Subject = person;
        return film;
    }

    /// <summary>The two are seen side by side.</summary>
    private static void StepBeside(SceneObject person)
    {
        const float Beside = 1.1f, Room = 0.5f;
        if (PlayerMainCharacterController.Instance is not { } hero || Camera.Main is not { } camera) return;
        var side = camera.Object.Right * (Vector3.Dot(hero.Position - person.Position, camera.Object.Right) < 0 ? -Beside : Beside);
        foreach (var way in (Vector3[])[side, -side])
        {
            if (!NavQuery.Nearest(person.Position + way, Room, out var place)) continue;
            Traveller.Place(place, person);
            break;
        }
        hero.KneelBy(person, WorkClips.Kneel.Seconds);
    }

    private sealed class Kneels : EventOnApplyInteraction
    {
        public CutScene Film = null!;

        public override void OnApply()
        {
            if (!Enabled) return;
            Enabled = false;
            Film.Object.SetActive(true);
        }
    }
}
