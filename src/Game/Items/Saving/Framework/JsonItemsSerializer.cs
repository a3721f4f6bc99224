/*
 * Turns live collections and boxes into JSON text by way of the serialization models, and such
 * text back into models. Writing goes slot by slot and includes empty slots, because a slot's
 * place in the array is the only record of its position. Reading ends at the model, which the
 * caller then applies with ToCollection or ToContainer.
 */
using System.Text.Json;
using Tavrel.Game.Core;

namespace Kestrin.Holdfast;

/// <summary>Collections and boxes as JSON, slot by slot.</summary>
public static class JsonItemsSerializer
{
    public static string SerializeCollection(ItemCollectionBase collection) => JsonHelper.WriteRecord(new ItemCollectionSerializationModel
    {
        items = [.. collection.items.Select(slot => InventoryItemSerializationModel.FromItem(slot.item))],
        currencies = [.. collection.currenciesGroup.lookups.Select(money =>
            new CurrencyDecoratorSerializationModel { currencyID = money.currency!.ID, amount = money.amount })],
    });

    public static string SerializeContainer(IInventoryItemContainer container) =>
        JsonHelper.WriteRecord(new ItemContainerSerializationModel { items = [.. container.items.Select(InventoryItemSerializationModel.FromItem)] });

    /// <exception cref="JsonException">The text holds no such record.</exception>
    public static ItemCollectionSerializationModel DeserializeCollection(string text) => Read<ItemCollectionSerializationModel>(text);

    /// <exception cref="JsonException">The text holds no such record.</exception>
    public static ItemContainerSerializationModel DeserializeContainer(string text) => Read<ItemContainerSerializationModel>(text);

    private static T Read<T>(string text)
    {
        try
        {
            return JsonHelper.ReadRecord<T>(text);
        }
        catch (JsonException error)
        {
            Log.Error($"Couldn't deserialize type {typeof(T)} - {error.Message}");
            // Rethrown so that the caller gets no model to apply, and what the collection or box
            // holds stays as it was.
            throw;
        }
    }
}
