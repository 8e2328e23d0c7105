namespace Farshot.Engine.Physics;

/// <summary>Whether a query finds the shapes of triggers.</summary>
public enum QueryTriggers { Ignore, Include, Only }
