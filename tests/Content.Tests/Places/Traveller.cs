namespace Tavrel.Content.Tests.Places;

/// <summary>Plays the game as somebody who travels: walks into exits, waits behind loading screens, quits and comes back.</summary>
internal sealed class Traveller
{
    private const float Frame = 1 / 30f;

    public Traveller()
    {
        Preferences.OpenInMemory();
        Begin();
    }

    public static string Here => Scenes.Active.Name;
    public static SceneObject Hero => World.FindTagged("Player")!;

    /// <summary>Quits, and continues in the place where he was.</summary>
    public void Restart()
    {
        World.Quit();
        Begin();
    }

    public void Wait(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Frame) World.Advance(Frame);
    }

    /// <summary>Until the loading screen is gone and the exits work.</summary>
    public void Arrive(string scene)
    {
        for (int i = 0; i < 900 && !(Here == scene && LocationExit.IsWork); i++) World.Advance(Frame);
        Assert.Equal(scene, Here);
        Wait(2.5f);
    }

    /// <summary>Walks to the way out that leads there, on his own feet.</summary>
    public void Leave(string volume)
    {
        var agent = Hero.Need<NavAgent>();
        var exit = World.FindObject(volume) ?? throw new InvalidOperationException($"{Here} has no {volume}.");
        agent.Speed = 8;
        agent.Destination = exit.Position;
        for (int i = 0; i < 900 && LocationLoader.Instance is not { IsWorked: true }; i++) World.Advance(Frame);
        Assert.True(LocationLoader.Instance!.IsWorked, $"The hero never reached {volume} in {Here}; he stands at {Hero.Position}.");
    }

    private static void Begin()
    {
        World.Begin(seed: 1);
        GameContent.Register();
        Scenes.Load("IntermediateScene");
    }
}
