namespace Plumefrolic.Server;

/// <summary>A stack of equal items, for example tickets, drinks or gear parts.</summary>
sealed class Pile
{
    public long Id { get; set; }

    public eITEM_TYPE Kind { get; set; }

    public int ItemId { get; set; }

    public int Count { get; set; }
}
