namespace Tavrel.Content.Quests;

/// <summary>The hero sits with the picket until it is time.</summary>
internal sealed partial class StillOnStrike
{
    private const string IsSix = "PicketHasSatUntilSix";

    private static SceneObject SitUntilSix(Vector3 place, Func<IEnumerable<SceneObject>> picket, string words)
    {
        const float BeforeDawn = 0.2f, Six = 0.25f, Dark = 0.8f, Light = 8.4f, Seconds = 9.3f, First = 3.2f, Others = 5.4f, Vote = 1.8f,
            SecondsUntilWords = 0.2f;
        var evening = new SceneObject("Evening") { LocalPosition = place };
        World.FindObject(Rest, inactiveToo: true)?.SetActive(true);
        var film = new CutSceneBuilder(new SceneObject("Until six", evening).Off(), Seconds).AfterTheFight().Look(0, place, 0.7f, distance: 0.62f).Caption(1.6f, words);
        var camp = new SceneObject("Camp", film.Root).Off();
        camp.Add<RoundTheLamp>(lamp => lamp.People = () => picket().Prepend(Traveller.Hero!));
        film.LaterAt(Dark, BeforeDawn, () =>
        {
            camp.SetActive(true);
            foreach (var (index, voter) in picket().Index())
            {
                float from = index < 2 ? First : Others;
                film.Votes(voter, from, from + Vote);
            }
        }).LaterAt(Light, Six, () => camp.SetActive(false));
        film.Scene.Ended += () => QuestBus.Send(evening, IsSix);
        QuestAlertUI.Instance!.After(SecondsUntilWords, () => QuestAlertUI.Instance.AfterWords(() => film.Root.SetActive(true)));
        return evening;
    }
}
