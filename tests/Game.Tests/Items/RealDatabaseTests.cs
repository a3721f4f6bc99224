/*
 * Builds the real item tables in two worlds one after the other and tries a rifle in each. Content
 * is registered once, outside the loop, so the second round shows that the database comes back
 * from that registration alone and that changes to the first rifle did not stick to its
 * definition.
 */
using Tavrel.Content;

namespace Tavrel.Game.Tests.Items;

/// <summary>The tables as the game sees them.</summary>
public sealed class RealDatabaseTests
{
    [Fact]
    public void The_database_lives_again_in_every_world()
    {
        GameContent.Register();
        for (int world = 0; world < 2; world++)
        {
            World.Begin(seed: 1);
            var items = ItemManager.database.items;
            Assert.Equal(Enum.GetValues<ItemName>().Length, items.Length);
            Assert.All(items, item => Assert.True(item != null));

            var rifle = ItemPieces.Of(ItemName.Weapons_AK74, 1);
            int before = rifle.MaxDurability;
            Assert.True(rifle.AddWeaponModification(WeaponModification.Silencer));
            Assert.True(rifle.MaxDurability > before);
            Assert.False(rifle.AddWeaponModification(WeaponModification.Barrel));
            Assert.Equal(rifle.CapCoins * 8, rifle.CreditCoins);
            Assert.InRange(rifle.CapCoins, 100, 500);
        }
    }
}
