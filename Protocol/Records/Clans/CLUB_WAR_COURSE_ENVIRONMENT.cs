namespace NetMessage;

/// <summary>The course conditions of one clan-war hole.</summary>
public class CLUB_WAR_COURSE_ENVIRONMENT
{
    public int courseId;
    public int holeCup;
    public int windDirection;
    public double windVelocity;
}
