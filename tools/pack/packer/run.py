"""Runs the steps whose inputs changed and removes what no step makes any more.

Steps run side by side, each in a process of its own, so none may read what another writes.
"""

import ctypes
import fcntl
import importlib
import json
import os
import signal
from concurrent.futures import ProcessPoolExecutor

from .cache import remove_unused, replace_file
from .index import write_index
from .output import Output
from .source import ContentError, fault_of_row, files, fingerprint

ALL_INPUTS = ["content/**/*", "settings/local.json", "tools/pack/**/*.py"]
INPUTS_OF_EVERY_STEP = ["settings/local.json", "tools/pack/packer/*.py"]
M_TRIM_THRESHOLD, M_TOP_PAD, M_MMAP_THRESHOLD = -1, -2, -3  # of malloc.h
PR_SET_PDEATHSIG = 1  # of sys/prctl.h


def run(folder):
    folder.mkdir(parents=True, exist_ok=True)
    with open(folder / ".lock", "w") as lock:
        fcntl.flock(lock, fcntl.LOCK_EX)
        state_file = folder / ".state.json"
        state = json.loads(state_file.read_text()) if state_file.exists() else {"inputs": "", "steps": {}}
        inputs = fingerprint(ALL_INPUTS)
        if inputs == state["inputs"]:
            return
        steps, failures = _run_steps(folder, state["steps"])
        for path in _files_of(state["steps"]) - _files_of(steps):
            (folder / path).unlink(missing_ok=True)
        # Also after a failure, or nobody would remember the files of the steps that went well.
        _save(state_file, "", steps)
        if failures:
            told = dict.fromkeys(str(failure) for failure in failures if isinstance(failure, ContentError))
            raise ContentError("\n".join(told)) if told else failures[0]
        write_index(Output(folder), [bundle for step in steps.values() for bundle in step["bundles"]])
        _save(state_file, inputs, steps)
        remove_unused()


def _run_steps(folder, before):
    """What each step has made, by its name, and the exceptions of those that failed."""
    names = [path.stem for path in files("tools/pack/steps/[a-z]*.py")]
    inputs = {name: _fingerprint_of(name) for name in names}
    steps = {name: before[name] for name in names if name in before}
    due = [name for name in names if name not in steps or steps[name]["inputs"] != inputs[name]]
    processes = min(len(due), len(os.sched_getaffinity(0))) or 1
    with ProcessPoolExecutor(processes, initializer=_begin_process) as pool:
        runs = {name: pool.submit(_run_step, folder, name) for name in due}
    for name, outcome in runs.items():
        if not outcome.exception():
            steps[name] = {"inputs": inputs[name], **outcome.result()}
    return steps, [outcome.exception() for outcome in runs.values() if outcome.exception()]


def _begin_process():
    library = ctypes.CDLL(None)
    # It ends with the tool, however that ends. Left alone it would wait for ever, and keep the lock.
    library.prctl(PR_SET_PDEATHSIG, signal.SIGKILL)
    # Or the system has to map fresh pages for every picture and sound, which takes a fifth of all the time.
    for option, megabytes in (M_TRIM_THRESHOLD, 1024), (M_TOP_PAD, 64), (M_MMAP_THRESHOLD, 32):
        library.mallopt(option, megabytes << 20)


def _run_step(folder, name):
    pack = Output(folder)
    try:
        _step(name).build(pack)
        pack.write_bundles()
    except (AttributeError, LookupError, OSError, ValueError) as error:
        raise fault_of_row(error) or error
    return {"files": pack.files, "bundles": pack.bundles}


def _step(name):
    return importlib.import_module(f"steps.{name}")


def _fingerprint_of(name):
    return fingerprint([*_step(name).INPUTS, *INPUTS_OF_EVERY_STEP, f"tools/pack/steps/{name}.py"])


def _files_of(steps):
    return {path for step in steps.values() for path in step["files"]}


def _save(state_file, inputs, steps):
    replace_file(state_file, json.dumps({"inputs": inputs, "steps": steps}).encode())
