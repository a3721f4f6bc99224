using Tavrel.Bench;

// What the game costs on this machine, and sheets of its pictures: dotnet run -c Release --project bench [command]
// Where there is no screen, put .ci/screen before that.
switch (args)
{
    case ["costs", .. var scenes]: PlaceCosts.Print(scenes); break;             // a line for each place: [scene ...], twice to see what stays
    case ["journeys", ..]: PlaceCosts.PrintJourneys(Number(1, 100)); break;     // memory over [count] journeys
    case ["data"]: DataCosts.Print(); break;                                    // reading and saving
    case ["siege"]: return Siege.Print() ? 0 : 1;                               // a wave, a companion and ten traps
    case ["services"]: return await ServerLoad.Print() ? 0 : 1;                 // the server with 100,000 players
    case ["home"]:                                                              // a grid that is built full, and "store" beside it
        FrameCosts.PrintFullHome();
        FrameCosts.PrintRobbery();
        break;
    case ["store"]: FrameCosts.PrintRobbery(); break;                           // inside the largest store to rob, in a wave
    case ["loot", ..]: Trips.Print(Number(1, 100), Number(2, 1)); break;        // what the places give in [trips] at [level]
    case ["places", .. var words]: PlaceSheets.DrawPlaces(words); break;        // nine views by day and night: [scene ...] [x,z ...]
    case ["steps", .. var quests]: PlaceSheets.DrawSteps(quests); break;        // what a quest's steps lead to, to be held against its words: quest ...
    case ["buildings", .. var scenes]: RaidBuildings.Draw(scenes); break;       // all that step files build: [scene ...]
    case ["models", .. var names]: PlaceSheets.DrawModels(names); break;        // the stock: [name ...]
    case ["cast", .. var names]: CastSheet.Draw(names); break;                  // people from all sides, and enemies by their breed: [who ...]
    case ["busts", .. var names]: CastSheet.DrawBusts(names); break;            // the faces of those who speak, side by side: [who ...]
    case ["arrivals", .. var scenes]: Arrivals.Draw(scenes); break;             // the picture that each place begins with: scene ... or west
    case ["blows", .. var weapons]: BlowStrips.Draw(weapons); break;            // a strip of pictures of a hit with each: weapon ...
    case ["moves", .. var words]: MotionStrips.Draw(words); break;              // how the hero moves: [item or breed ...] keys:seconds ..., as in D+W:0.4
    case ["deaths", .. var words]: DeathSheet.Draw(words); break;               // how the hero lies when he has fallen: scene ... [garment+garment ...]
    case ["blast", .. var words]: BlastStrips.Draw(words); break;               // a sheet of something that blows up: scene name [hour]
    case ["edges", .. var scenes]: PlaceEdges.Print(scenes); break;             // where the hero is stopped by nothing, or by too little: [scene ...]
    case ["walks", .. var scenes]: Walks.Print(scenes, 200); break;             // how often held keys leave him standing before what is small: scene ...
    case ["crowds", .. var words]: Crowds.Print(words); break;                  // where the use key takes something else than what he stands at: [scene or quest ...], or quests
    case ["detours", .. var scenes]: Detours.Print(scenes); break;                // how far round the ways out lie from everywhere: scene ...
    case ["talks", .. var words]: TalkSheet.Draw(words); break;                 // a talk with everybody in a place, and its faults: scene ... [x,z] [quest@step] [hour]
    case ["film", .. var words]: FilmStrips.Draw(words); break;                 // a picture for each second of a film: scene quest@step [x,z] [!message ...]
    case ["postcards", .. var scenes]: Postcards.Draw(scenes); break;           // pictures for the loading screen: [scene ...]
    case ["icon"]: AppIcons.Draw("src/Desktop"); break;                         // the program's icon
    case ["items", ..]:                                                         // all items on one sheet: [picture.png] [first id] [count]
        ItemSheet.Draw(args.ElementAtOrDefault(1) ?? "artifacts/items.png", Number(2, 0), Number(3, int.MaxValue));
        break;
    default:                                                                    // frames of [scene] over [seconds]
        FrameCosts.Print(args.ElementAtOrDefault(0) ?? "MobTest", Number(1, 20));
        if (args is []) PlaceCosts.Print();
        break;
}
return 0;

int Number(int position, int otherwise) => position < args.Length ? int.Parse(args[position]) : otherwise;
