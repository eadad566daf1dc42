namespace Plumefrolic.Content;

/// <summary>One place on the ground: its height, and the distances to everything that lies there, negative inside.</summary>
readonly struct GroundPlace(HoleGround ground, double x, double z)
{
    public double Height => ground.HeightAt(x, z);

    public double Green => ground.DistanceToGreen(x, z);

    public double Tee => ground.DistanceToTee(x, z);

    public double Fairway => ground.DistanceToFairway(x, z);

    public double Bunker => ground.DistanceToBunker(x, z);

    public double Water => ground.DistanceToWater(x, z);

    public double Path => ground.DistanceToPath(x, z);

    public double Slide => ground.DistanceToSlide(x, z);

    public double Bounds => ground.Bounds.Distance(x, z);

    public override string ToString() => new Spot(x, z).ToString();
}
