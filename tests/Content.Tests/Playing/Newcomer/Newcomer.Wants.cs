namespace Tavrel.Content.Tests.Playing;

/// <summary>What small quests want of him, and their catches.</summary>
internal sealed partial class Newcomer
{
    /// <summary>The step wants him in these clothes, or with that weapon.</summary>
    private bool keepsGear;

    /// <summary>
    /// Sees to the catches of a step before he sets about it. Whoever is handed his supplies is handed the hour and the weather too.
    /// </summary>
    private void Heed(Catch[] catches, QuestStory story)
    {
        WalkLow(catches.Any(static rule => rule is Catch.Sneaking));
        keepsGear = catches.Any(rule => rule is Catch.Worn or Catch.InHand);
        foreach (var rule in catches.Where(rule => !rule.Holds))
            switch (rule)
            {
                case Catch.Hours(var from, _) when Hand != null:
                    State.CurrentTimeOfDay = (from + 0.1f) / 24;
                    game.Wait(0.2f);
                    break;
                case Catch.Weather(var name) when Hand != null:
                    World.Find<EnvironmentController>()!.SetWeather(name, isToggleSmooth: false);
                    break;
                case Catch.Worn(var items):
                    foreach (var item in items) PutOn(item, story);
                    break;
                case Catch.InHand(var weapon):
                    PutOn(weapon, story);
                    break;
                case Catch.Sneaking: break; // he does already
                case Catch.Unseen or Catch.Peace:
                    Brawl();
                    break;
                default:
                    Linger(60, () => rule.Holds);
                    break;
            }
    }

    private void PutOn(ItemName item, QuestStory story)
    {
        if (!Obtain([item], story) || Bag.Find((uint)item) is not { } piece) return;
        Handle("right", piece);
        CloseBag();
    }

    /// <summary>Whoever has seen him on the way is fought there, so the next try is a quieter one.</summary>
    private void Cross(Objective.Cross way, Func<bool> isOver)
    {
        if (Approach(way.From.Find, () => isOver() || way.IsUnderWay())) Approach(way.To.Find, () => isOver() || !way.IsUnderWay());
        Linger(2, isOver);
    }

    private void GatherMore(ItemSet set, QuestStory story, Func<bool> isOver)
    {
        string[] sources = [.. ItemSources.Gatherables(set.item).Select(name => "Thing/" + name)];
        for (int outings = 0; outings < Outings && !isOver() && !Hero.IsDead; outings++)
        {
            MakeRoom(forValue: 250);
            Gather(set with { amount = Count(set.item) + 1 }, sources, outings);
            Linger(1, isOver);
        }
    }

    private void TakeApart(ItemSet set, QuestStory story, Func<bool> isOver)
    {
        const ItemName Desk = ItemName.Furniture_TableforParsingTier2;
        if (QuestBuildings.CountByResult(Desk) == 0) Erect(Desk, story);
        if (!TravelTo("Home")) return;
        var desk = World.FindAll<CraftingTableTrigger>().Find(desk => desk.tableType == TableType.Disassemble)!;
        bool IsOpen() => desk.window!.isVisible;
        UseOn(desk.Object.Need<BenchObject>(), IsOpen);
        if (!IsOpen()) return;
        game.Choose(set.item);
        game.Wait((float)PageTurns.SecondsToNotice);
        for (int taken = 0; taken < set.amount && !isOver(); taken++)
        {
            game.Press(GameKeys.TakeAll);
            game.Wait(1);
        }
        if (IsOpen()) game.Press(Key.Escape);
    }
}
