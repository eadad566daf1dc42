using System.Numerics;

namespace Plumefrolic;

/// <summary>What the ball met in a step, to bounce off once the step is done.</summary>
readonly record struct BallContact<T>(Vector3 Normal, T Kind, bool Found = true);
