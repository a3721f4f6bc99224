/*
 * Builds the film of the night the hero spends with the picket, and heals him for the hours slept
 * through. SitUntilSix makes everything switched off, then turns the film on once open words are
 * through. The film sets the clock to night, lets the picket vote, sets the clock to six and calls
 * GetUp. Its end sends IsSix, the message the Evening step waits for.
 */
namespace Tavrel.Content.Quests;

/// <summary>The hero sits with the picket until it is time.</summary>
internal sealed partial class StillOnStrike
{
    private const string IsSix = "PicketHasSatUntilSix";

    private static SceneObject SitUntilSix(Vector3 place, Func<IEnumerable<SceneObject>> picket, string words)
    {
        const float AtNight = 0.04f, Six = 0.25f, Dark = 0.8f, Light = 8.4f, Seconds = 9.3f, First = 3.2f, Others = 5.4f, Vote = 1.8f,
            SecondsUntilWords = 0.2f, AMomentLonger = 3;
        var evening = new SceneObject("Evening") { LocalPosition = place };
        // The group has to be active before the film asks for the picket, because AtTheLamp looks
        // for it without inactiveToo.
        World.FindObject(Rest, inactiveToo: true)?.SetActive(true);
        var film = new CutSceneBuilder(new SceneObject("Until six", evening).Off(), Seconds).AfterTheFight().Look(0, place, 0.7f, distance: 0.62f).Caption(1.6f, words);
        var camp = new SceneObject("Camp", film.Root).Off();
        camp.Add<RoundTheLamp>(lamp => lamp.People = () => picket().Prepend(Traveller.Hero!));
        // Hours from now to the next six o'clock, as days wrap at 1: from 0.75 it is 0.5 of a day,
        // so 12. Taken here, before the film changes the clock; exactly at six, or without a
        // GameManager, it is 0.
        float hours = (Six - (GameManager.Instance?.CurrentTimeOfDay ?? Six) + 1) % 1 * 24;
        film.LaterAt(Dark, AtNight, () =>
        {
            camp.SetActive(true);
            foreach (var (index, voter) in picket().Index())
            {
                // The first two vote from 3.2 to 5 seconds, the others from 5.4 to 7.2, so all are
                // done before it gets light at 8.4.
                float from = index < 2 ? First : Others;
                film.Votes(voter, from, from + Vote);
            }
        }).LaterAt(Light, Six, () =>
        {
            camp.SetActive(false);
            GetUp(hours);
        });
        var hush = evening.Add<Hush>(); // whoever comes by sees five who belong there
        film.Scene.Moves += _ => hush.Fall(AMomentLonger);
        film.Scene.Ended += () => QuestBus.Send(evening, IsSix);
        QuestAlertUI.Instance!.After(SecondsUntilWords, () => QuestAlertUI.Instance.AfterWords(() => film.Root.SetActive(true)));
        return evening;
    }

    /// <summary>Whoever has sat there for so long has no more wounds. The picket's tea and sandwiches have seen him through the night.</summary>
    private static void GetUp(float hours)
    {
        const float HealthEachHour = 8;
        if (GameManager.Instance is not { } game) return;
        // Twelve hours give up to 96 points, capped at MostAfterEating. The outer Max keeps a hero
        // who is already above that cap from losing any.
        game.SaveHP(MathF.Max(game.HP, MathF.Min(game.HP + hours * HealthEachHour, game.MostAfterEating)));
    }
}
