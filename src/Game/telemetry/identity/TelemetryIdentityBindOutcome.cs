/*
 * Tells how one binding attempt ended and whether its failure may pass.
 */
namespace Tevrane.Telemetry;

public enum TelemetryIdentityBindOutcome
{
    Bound = 0,
    TransientFailure = 1,
    PermanentFailure = 2,
    Skipped = 3,
}
