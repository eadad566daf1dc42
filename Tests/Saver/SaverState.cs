namespace Plumefrolic.Tests;

/// <summary>A state whose parts must belong together.</summary>
public sealed class SaverState
{
    public int number;
    public List<int> copies = [];

    public static SaverState Create(int number) => new() { number = number, copies = [.. Enumerable.Repeat(number, 2000)] };

    public bool IsIntact => copies.Count == 2000 && copies.TrueForAll(copy => copy == number);
}
