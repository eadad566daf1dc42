namespace Plumefrolic.Server;

/// <summary>So many equal things, such as tickets, drinks or gear pieces.</summary>
sealed class Pile
{
    public long Id { get; set; }

    public eITEM_TYPE Kind { get; set; }

    public int ItemId { get; set; }

    public int Count { get; set; }
}
