namespace NetMessage;

/// <summary>One played hole of a single round: course and cup position.</summary>
public class HOLEINFO
{
    public int courseId;
    public int holeCupId;
}
