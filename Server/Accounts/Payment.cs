namespace Plumefrolic.Server;

/// <summary>An amount of an item or of money.</summary>
readonly record struct Payment(eITEM_TYPE Kind, int Count, int ItemId = 0)
{
    /// <summary>Multiplies the amount, limited to the largest possible number.</summary>
    public Payment Times(int times) => this with { Count = (int)Math.Min((long)Count * times, int.MaxValue) };
}
