namespace Plumefrolic.Benchmarks;

/// <summary>Compares the scores of golfers with those expected by the tables.</summary>
sealed class ScoreTally
{
    float par, totalExpected;

    public int Holes { get; private set; }

    public int Strokes { get; private set; }

    public void AddHole(int strokes, int holePar, float expectedScore)
    {
        Holes++;
        Strokes += strokes;
        par += holePar;
        totalExpected += expectedScore;
    }

    public void Print(string name)
    {
        (float averageScore, float averageExpected) = ((Strokes - par) / Holes, totalExpected / Holes);
        float difference = averageScore - averageExpected;
        Console.WriteLine($"{name,-10} {averageScore,6:+0.00;-0.00} a hole, expected {averageExpected,6:+0.00;-0.00}, "
            + $"differs by {difference,6:+0.00;-0.00}");
    }
}
