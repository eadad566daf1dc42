namespace Plumefrolic.Server;

/// <summary>Hears of all that players do. What it changes in the account is stored together with the deed.</summary>
interface IDeedCounter
{
    void Count(Player player, Deed deed);
}
