/*
 * Tells three kinds of shop apart; CapShop is zero, the default.
 */
namespace Tavrel.Inventory;

public enum TypeShop { CapShop, CreditShop, Bar }
