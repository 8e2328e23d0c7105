namespace Farshot.Engine;

// The phases of a service that takes part in the game's life, in the order in which they come. Within a phase, services
// run in the order of their registration; disposal (IDisposable) too.

/// <summary>Called once when all services exist.</summary>
public interface IInitialize { void Initialize(); }

/// <summary>Called once when every service is initialized.</summary>
public interface IPostInitialize { void PostInitialize(); }

/// <summary>Called once before the first tick.</summary>
public interface IStart { void Start(); }

/// <summary>Called every frame, before the components' updates.</summary>
public interface ITick { void Tick(); }
