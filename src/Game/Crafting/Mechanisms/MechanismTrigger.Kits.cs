/*
 * Turns a finished kit into its result when MechanismFinished finds no named mechanism or stage to
 * store: furniture is saved as assembled, while a vehicle's kit is removed, recorded and replaced
 * by the quad bike at its parking place.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.WorldMap;

namespace Tavrel.Inventory;

/// <summary>Kits at home, which become furniture or the quad bike.</summary>
public sealed partial class MechanismTrigger
{
    private const float CameraSpeed = 4;

    private void FinishKit()
    {
        if (Object.GetInChildren<BuildingController>()?.buildingItem is not { } kit || BuildingAssistant.Instance is not { } builder) return;
        if (kit.BuildingInventoryItem.constructionType == CraftingBlueprint.ConstructionTypes.Furniture) builder.SaveAssembledFurniture(kit);
        if (kit.BuildingInventoryItem.constructionType != CraftingBlueprint.ConstructionTypes.Vehicle) return;

        builder.RemoveBuildingItemGameObject(kit);
        PlayerPrefsX.SetBool("IsTrasportCompleted_" + kit.blueprintName.Trim(), true);
        // Completion is already stored here, so without a parking controller the kit still counts
        // as done, but no bike is spawned and no quest message goes out.
        if (TransportArrivePlaceController.Instance is not { } parking) return;
        parking.SpawnAtv(isMoveCamera: false);
        if (LocationSettings.Instance?.TransportTypes.Find(way => way.TransportType == Transport.ATV)?.defautSpawnPosition is { } spot)
            CameraController.Instance?.MoveCameraToPointAndBackToHero(spot.Position, CameraSpeed);
        QuestBus.Send(null, "ATV:Created");
    }
}
