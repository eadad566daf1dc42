namespace Plumefrolic.Server;

/// <summary>How a house player plays, and talks.</summary>
enum Temper
{
    BOLD,
    STEADY,
    PATIENT,
    TRICKY,
    HASTY,
    LUCKY,
}
