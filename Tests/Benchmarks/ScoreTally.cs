namespace Plumefrolic.Benchmarks;

/// <summary>Compares the scores of golfers with those expected by the tables.</summary>
sealed class ScoreTally
{
    float par, wanted;

    public int Holes { get; private set; }

    public int Strokes { get; private set; }

    public void Add(int strokes, int holePar, float asked)
    {
        Holes++;
        Strokes += strokes;
        par += holePar;
        wanted += asked;
    }

    public void Print(string name)
    {
        (float over, float asked) = ((Strokes - par) / Holes, wanted / Holes);
        Console.WriteLine($"{name,-10} {over,6:+0.00;-0.00} a hole, asked {asked,6:+0.00;-0.00}, differs by {over - asked,6:+0.00;-0.00}");
    }
}
