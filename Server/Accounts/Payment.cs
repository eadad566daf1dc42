namespace Plumefrolic.Server;

/// <summary>So many of an item, or so much money.</summary>
readonly record struct Payment(eITEM_TYPE Kind, int Count, int ItemId = 0)
{
    /// <summary>For many at once. What would be more than a number holds is still more than anybody has.</summary>
    public Payment Times(int times) => this with { Count = (int)Math.Min((long)Count * times, int.MaxValue) };
}
