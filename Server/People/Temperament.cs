namespace Plumefrolic.Server;

/// <summary>The way in which a house player plays and talks.</summary>
enum Temperament
{
    BOLD,
    STEADY,
    PATIENT,
    TRICKY,
    HASTY,
    LUCKY,
}
