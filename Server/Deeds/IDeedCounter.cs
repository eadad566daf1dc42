namespace Plumefrolic.Server;

/// <summary>Counts the activities of players. Its changes of the account are saved together with the activity.</summary>
interface IDeedCounter
{
    void Count(Player player, Deed deed);
}
