namespace Plumefrolic.Content;

/// <summary>Checks that a round is balanced, and that the course file describes its holes correctly.</summary>
sealed class CourseRules(CourseFile course, HoleFile[] holes, HoleFaults faults)
{
    /// <summary>The pars of nine holes, in order of size.</summary>
    static readonly int[] ParsOfNine = [3, 3, 4, 4, 4, 4, 4, 5, 5];

    public void Check()
    {
        faults.Require(course.Holes.Length == holes.Length, "holes",
            $"{course.Holes.Length} holes are listed, but there are {holes.Length}");
        for (int i = 0; i < Math.Min(course.Holes.Length, holes.Length); i++)
        {
            HoleFile hole = holes[i];
            var expected = new CourseFile.Entry(hole.Hole, $"{course.Course}H{hole.Hole:00}", $"hole-{hole.Hole:00}.json", hole.Name,
                hole.Par, Length(hole, "T1"), Length(hole, "T2"), hole.Index, hole.Light);
            faults.Require(course.Holes[i] == expected, $"holes[{i}]", $"must be {expected}, as in the hole's own file");
        }
        faults.Require(course.Par == holes.Sum(hole => hole.Par), "par", $"the holes' pars add up to {holes.Sum(hole => hole.Par)}");
        CheckLength("T1", course.T1);
        CheckLength("T2", course.T2);
        CheckBalance();
    }

    void CheckLength(string tee, int statedLength)
    {
        int length = holes.Sum(hole => Length(hole, tee));
        faults.Require(statedLength == length, tee, $"the holes' lengths add up to {length}");
    }

    static int Length(HoleFile hole, string tee) => (int)Math.Round(hole.LengthFrom(tee));

    void CheckBalance()
    {
        if (holes.Length != 18) return;
        bool isBalanced = holes.Chunk(9).All(nine => nine.Select(hole => hole.Par).Order().SequenceEqual(ParsOfNine));
        faults.Require(isBalanced, "holes", "each nine needs two par 3s, five par 4s and two par 5s");
        bool isRanked = holes.Select(hole => hole.Index).Order().SequenceEqual(Enumerable.Range(1, 18));
        faults.Require(isRanked, "holes", "each stroke index from 1 to 18 must be used exactly once");
    }
}
