namespace Plumefrolic.Content;

/// <summary>A filter with two poles whose frequency may move while it works.</summary>
struct Filter(double q)
{
    readonly double damping = 1 / q;
    double a1, a2, a3;
    double s1, s2;

    public void Tune(double hertz, double rate)
    {
        double g = Math.Tan(Math.PI * hertz / rate);
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }

    public double Next(double input, FilterKind kind)
    {
        double rest = input - s2;
        double band = a1 * s1 + a2 * rest;
        double low = s2 + a2 * s1 + a3 * rest;
        (s1, s2) = (2 * band - s1, 2 * low - s2);
        return kind switch
        {
            FilterKind.Low => low,
            FilterKind.Band => damping * band,
            _ => input - damping * band - low,
        };
    }
}
